namespace Orvane.Engine.Interface;

/// <summary>Lets the player write a line of text.</summary>
public sealed class TextEntry : Control, IPointerClick, ISelectable, ITextTarget
{
    private string value = "";
    private int caret;
    private int anchor;
    private TextCaret? shownCaret;

    /// <summary>The entry that takes the keyboard.</summary>
    public static TextEntry? Active { get; private set; }

    /// <summary>Shows the value, and U+200B behind it.</summary>
    [Field] public Text? Label { get; set; }

    /// <summary>Shown while the value is empty.</summary>
    [Field] public Graphic? Placeholder { get; set; }

    /// <summary>Shown while the entry has the keyboard, such as a rim.</summary>
    [Field] public Graphic? ActiveMark { get; set; }

    [Field] public int MaximumLength { get; set; }

    /// <summary>Raised whenever the value changes, also by code.</summary>
    [Field] public Signal<string> Changed { get; } = new();

    /// <summary>Raised when the entry loses the keyboard, before the click that took it.</summary>
    [Field] public Signal<string> Ended { get; } = new();

    /// <summary>Raised by the Enter key, after <see cref="Ended"/>.</summary>
    [Field] public Signal<string> Submitted { get; } = new();

    [Field] public Signal<string> Selected { get; } = new();

    [Field]
    public string Value
    {
        get => value;
        set => SetValue(value);
    }

    public bool IsActive => ReferenceEquals(Active, this);

    /// <summary>The place of the caret; setting it gives up the selection.</summary>
    public int Caret
    {
        get => caret;
        set
        {
            caret = anchor = Math.Clamp(value, 0, this.value.Length);
            Show();
        }
    }

    public (int Start, int End) Selection => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    public void OnPointerClick(Press press)
    {
        if (!CanReact) return;

        Select();
        if (Label != null) Caret = Label.FindIndex(HitTest.ToLocal(Label.Rectangle, press.Position));
    }

    /// <summary>Becomes the selected element and takes the keyboard.</summary>
    public void Select() => PointerInput.Select(Node);

    public void Activate()
    {
        if (IsActive) return;

        Active?.Deactivate();
        Active = this;
        Input.TextTarget = this;
        Show();
    }

    public void Deactivate(bool keepsSelection = false)
    {
        if (!IsActive) return;

        Active = null;
        Input.TextTarget = null;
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

    public void Type(string text)
    {
        var (start, end) = Selection;
        text = string.Concat(text.Where(letter => !char.IsControl(letter)));
        if (MaximumLength > 0) text = text[..Math.Clamp(MaximumLength - (value.Length - (end - start)), 0, text.Length)];
        if (text.Length == 0 && start == end) return;

        Replace(start, end, text);
    }

    public void Press(Key key, KeyModifiers modifiers)
    {
        var (start, end) = Selection;
        var hasSelection = start != end;
        var selects = modifiers.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            case Key.Backspace when hasSelection || start > 0: Replace(hasSelection ? start : Step(start, -1), end, ""); break;
            case Key.Delete when hasSelection || end < value.Length: Replace(start, hasSelection ? end : Step(end, 1), ""); break;
            case Key.Left: Move(hasSelection && !selects ? start : Step(caret, -1), selects); break;
            case Key.Right: Move(hasSelection && !selects ? end : Step(caret, 1), selects); break;
            case Key.Home or Key.Up: Move(0, selects); break;
            case Key.End or Key.Down: Move(value.Length, selects); break;
            case Key.Enter or Key.Escape:
                PointerInput.Select(null);
                if (key == Key.Enter) Submitted.Invoke(value);
                // There was nothing to leave off typing: the player means the dialog.
                else if (value.Length == 0) Input.ReportKey(key, modifiers);
                break;
            case Key.A when modifiers.HasFlag(KeyModifiers.Command):
                (anchor, caret) = (0, value.Length);
                Show();
                break;
            case Key.C or Key.X when modifiers.HasFlag(KeyModifiers.Command) && hasSelection:
                SystemActions.Clipboard = value[start..end];
                if (key == Key.X) Replace(start, end, "");
                break;
            case Key.V when modifiers.HasFlag(KeyModifiers.Command): Type(SystemActions.Clipboard); break;
        }
    }

    protected override void OnDisabled()
    {
        if (PointerInput.Selected == Node) PointerInput.Select(null);
        Deactivate();
        base.OnDisabled();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    // Letters outside the basic plane are two characters that belong together.
    private int Step(int from, int way)
    {
        var to = Math.Clamp(from + way, 0, value.Length);
        return to > 0 && to < value.Length && char.IsLowSurrogate(value[to]) ? to + way : to;
    }

    private void Move(int to, bool selects)
    {
        caret = to;
        if (!selects) anchor = to;
        Show();
    }

    private void Replace(int start, int end, string text)
    {
        value = value.Remove(start, end - start).Insert(start, text);
        caret = anchor = start + text.Length;
        Show();
        Changed.Invoke(value);
    }

    private void SetValue(string wanted)
    {
        wanted ??= "";
        if (MaximumLength > 0 && wanted.Length > MaximumLength) wanted = wanted[..MaximumLength];
        if (wanted == value) return;

        value = wanted;
        caret = anchor = Math.Min(caret, value.Length);
        Show();
        Changed.Invoke(value);
    }

    private void Show()
    {
        if (Placeholder != null) Placeholder.Enabled = value.Length == 0;
        if (ActiveMark != null) ActiveMark.Enabled = IsActive;
        if (Label == null) return;

        Label.HasMarkup = false;
        Label.Content = value + "\u200B";
        if (IsActive && shownCaret == null)
        {
            var node = new Node("Caret");
            node.SetParent(Label.Node, keepWorldPlacement: false);
            node.Add<Rectangle>().Inset(default);
            shownCaret = node.Add<TextCaret>();
            shownCaret.TakesInput = false;
        }

        if (shownCaret == null) return;

        shownCaret.Enabled = IsActive;
        shownCaret.Show(Label, caret, Selection, value.Length == 0 ? Placeholder as Text : null);
    }
}
