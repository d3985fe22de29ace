/*
 * Holds two helpers for the document on their node, both started a frame after they are enabled
 * and cancelled when disabled. One wraps the text of named labels in a tag. The other finds the
 * clickable wrappers, listens to their presses and marks the chosen one with a style class,
 * telling its listeners the index.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Puts a tag around the texts of some labels of the document on its node.</summary>
public sealed class UILabelRichTextWrapper : OrvaneSceneObject
{
    [Field] private List<string> _targetLabelNames = [];
    [Field] private string _tagName = "color";
    [Field] private string _tagArgument = "#FF0000";

    /// <summary>Each call adds one more pair of tags.</summary>
    public void Refresh()
    {
        if (_tagName.Length == 0) return;

        // The argument belongs to the opening tag alone: "color=#FF0000" opens and "color" closes.
        var opening = _tagArgument.Length == 0 ? _tagName : $"{_tagName}={_tagArgument}";
        foreach (var name in _targetLabelNames)
        {
            if (Get<Document>()!.Root?.Find(name) is { } label) (label.HasMarkup, label.Text) = (true, $"<{opening}>{label.Text}</{_tagName}>");
            else Log.Warning($"The document has no label '{name}'.");
        }
    }

    protected override void OnEnabled() => Async.RunAfterFrame(Refresh);

    protected override void OnDisabled() => Async.CancelAll();
}

/// <summary>Lets the player choose one of several elements of the document on its node.</summary>
public sealed class UIToolkitToggleGroup : OrvaneSceneObject
{
    [Field] private string _clickableWrapperClass = "plan-wrapper";

    /// <summary>The element within a wrapper that shows the choice; empty for the wrapper itself.</summary>
    [Field] private string _targetElementClass = "plan-card";

    [Field] private string _selectedModifierClass = "plan-card--selected";
    [Field] private int _defaultSelectedIndex = -1;

    private readonly List<(Element Wrapper, Element Target, Action<Element> OnPressed)> _items = [];

    [Field] public Signal<int> OnSelectionChanged { get; } = new();
    public int CurrentSelectedIndex { get; private set; } = -1;

    public void SelectByIndex(int index)
    {
        // The index is kept even when it is out of range, so a choice made before Setup has filled
        // the list is applied by Setup.
        CurrentSelectedIndex = index;
        if (index < 0 || index >= _items.Count) return;

        foreach (var item in _items) item.Target.RemoveClass(_selectedModifierClass);
        _items[index].Target.AddClass(_selectedModifierClass);
        OnSelectionChanged.Invoke(index);
    }

    protected override void OnEnabled() => Async.RunAfterFrame(Setup);

    protected override void OnDisabled() => Async.CancelAll();

    private void Setup()
    {
        // Removing a listener takes the very delegate that was added, which is why each item keeps
        // its own. Without this step a second enabling would make one press select twice.
        foreach (var item in _items) item.Wrapper.Pressed.RemoveListener(item.OnPressed);
        _items.Clear();
        foreach (var wrapper in Get<Document>()!.Root?.FindAll(_clickableWrapperClass) ?? [])
        {
            // A wrapper without a target is passed over and takes no index, so the indices count
            // only the usable ones.
            if ((_targetElementClass.Length == 0 ? wrapper : wrapper.FindAll(_targetElementClass).FirstOrDefault()) is not { } target) continue;

            // Each handler needs its own copy of the number; reading the count when pressed would
            // give the final size of the list.
            var index = _items.Count;
            _items.Add((wrapper, target, _ => SelectByIndex(index)));
            wrapper.Pressed.AddListener(_items[index].OnPressed);
        }

        // An earlier choice goes before the default. If both are -1, nothing is marked and no
        // signal is sent.
        SelectByIndex(CurrentSelectedIndex < 0 ? _defaultSelectedIndex : CurrentSelectedIndex);
    }
}
