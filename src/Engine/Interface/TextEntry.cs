namespace Orvane.Engine.Interface;

/// <summary>Lets the player write a line of text.</summary>
public sealed class TextEntry : Control, IPointerClick, ISelectable
{
    private string value = "";
    private int caret;
    private int anchor;

    /// <summary>The entry that takes the keyboard.</summary>
    public static TextEntry? Active { get; private set; }

    /// <summary>Shows the value, and U+200B behind it.</summary>
    [Field] public Text? Label { get; set; }

    /// <summary>Shown while the value is empty.</summary>
    [Field] public Graphic? Placeholder { get; set; }

    [Field] public int MaximumLength { get; set; }

    /// <summary>Raised whenever the value changes, also by code.</summary>
    [Field] public Signal<string> Changed { get; } = new();

    /// <summary>Raised when the entry loses the keyboard, before the click that took it.</summary>
    [Field] public Signal<string> Ended { get; } = new();

    [Field] public Signal<string> Selected { get; } = new();

    [Field]
    public string Value
    {
        get => value;
        set => SetValue(value);
    }

    public bool IsActive => ReferenceEquals(Active, this);
    public int Caret { get => caret; set => caret = anchor = Math.Clamp(value, 0, this.value.Length); }
    public (int Start, int End) Selection => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    public void OnPointerClick(Press press)
    {
        if (CanReact) Select();
    }

    /// <summary>Becomes the selected element and takes the keyboard.</summary>
    public void Select() => PointerInput.Select(Node);

    public void Activate()
    {
        if (IsActive) return;

        Active?.Deactivate();
        Active = this;
        Show();
    }

    public void Deactivate(bool keepsSelection = false)
    {
        if (!IsActive) return;

        Active = null;
        if (!keepsSelection) anchor = caret;
        Show();
        Ended.Invoke(value);
    }

    public void MoveCaretToEnd() => Caret = value.Length;

    public void OnSelected()
    {
        Activate();
        Selected.Invoke(value);
    }

    public void OnDeselected() => Deactivate();

    private void SetValue(string wanted)
    {
        wanted ??= "";
        if (MaximumLength > 0 && wanted.Length > MaximumLength) wanted = wanted[..MaximumLength];
        if (wanted == value) return;

        value = wanted;
        Caret = Math.Min(caret, value.Length);
        Show();
        Changed.Invoke(value);
    }

    private void Show()
    {
        if (Label != null) Label.Content = value + "\u200B";
        if (Placeholder != null) Placeholder.Enabled = value.Length == 0;
    }
}
