namespace Orvane.Engine.Interface;

/// <summary>Shows the chosen one of several texts and opens the list of them with a tap.</summary>
public sealed class DropDown : Control, IPointerClick
{
    private readonly List<string> options = [];
    private int selected;
    private Node? list;

    [Field]
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            string[] wanted = [.. value];
            options.Clear();
            Add(wanted);
        }
    }

    /// <summary>Shows the chosen text.</summary>
    [Field] public Text? Label { get; set; }

    /// <summary>The hidden list that is copied when it opens; its first button is the pattern of all rows.</summary>
    [Field] public Node? Pattern { get; set; }

    [Field] public Signal<int> Changed { get; } = new();

    [Field]
    public int Selected
    {
        get => selected;
        set
        {
            var wanted = options.Count == 0 ? value : Math.Clamp(value, 0, options.Count - 1);
            if (wanted == selected) return;

            selected = wanted;
            ShowLabel();
            Changed.Invoke(selected);
        }
    }

    public string SelectedText => selected < options.Count ? options[selected] : "";

    public bool IsOpen => list != null;

    public void Clear()
    {
        options.Clear();
        selected = 0;
        ShowLabel();
    }

    public void Add(string option)
    {
        options.Add(option);
        ShowLabel();
    }

    public void Add(IEnumerable<string> more)
    {
        options.AddRange(more);
        ShowLabel();
    }

    public void OnPointerClick(Press press)
    {
        if (!CanReact) return;

        if (IsOpen) Close();
        else Open();
    }

    public void Open()
    {
        if (IsOpen || Pattern == null) return;

        list = DropDownList.Make(this, Pattern);
    }

    public void Close()
    {
        // A tap in the list itself closes it, so it has to live to the end of that call.
        Destroy(list);
        list = null;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowLabel();
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    private void ShowLabel()
    {
        if (Label != null) Label.Content = SelectedText;
    }
}
