using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>A part of an interface document: a box, label, button or image.</summary>
public sealed class Element
{
    private readonly List<Element> children = [];
    private readonly List<string> classes = [];
    private readonly ElementView view;

    internal Element(Document document, Element? parent, string kind, string name)
    {
        Document = document;
        Parent = parent;
        Kind = kind;
        Name = name;
        parent?.children.Add(this);
        view = new ElementView(this);
        Style = new InlineStyle(document.MarkStale);
    }

    /// <summary>What it is: box, label, button or image.</summary>
    public string Kind { get; }

    public string Name { get; }
    public Element? Parent { get; }
    public IReadOnlyList<Element> Children => children;

    /// <summary>Values of this element alone, which go before those of its classes.</summary>
    public InlineStyle Style { get; }

    public string Text { get => view.Text; set => view.Text = value; }

    /// <summary>Whether marks such as &lt;b&gt; are read in its text.</summary>
    public bool HasMarkup { get => view.HasMarkup; set => view.HasMarkup = value; }

    /// <summary>The pointer goes through to what is behind.</summary>
    public bool IgnoresPointer { get => view.IgnoresPointer; set => view.IgnoresPointer = value; }

    public Signal Clicked { get; } = new();

    /// <summary>A press on the element or below it, with the element that was pressed.</summary>
    public Signal<Element> Pressed { get; } = new();

    /// <summary>The change of looks after a class came or went is done, also when it took no time.</summary>
    public Signal TransitionEnded { get; } = new();

    /// <summary>The node that shows the element.</summary>
    public Node Node => view.Node;

    internal Document Document { get; }
    internal ElementLook Look { get; private set; } = new();
    internal Vector2 Wanted { get; set; }
    internal bool IsPressed { get; private set; }
    internal bool IsChanging => view.IsChanging;

    /// <summary>The first element of that name here or below, in the order of the document.</summary>
    public Element? Find(string name)
    {
        if (Name == name) return this;

        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>All elements of the class here and below.</summary>
    public List<Element> FindAll(string className)
    {
        List<Element> found = [];
        Collect(this);
        return found;

        void Collect(Element element)
        {
            if (element.HasClass(className)) found.Add(element);
            foreach (var child in element.children) Collect(child);
        }
    }

    public Element? FirstLabel => Kind == "label" ? this : children.Select(child => child.FirstLabel).FirstOrDefault(label => label is not null);

    public bool HasClass(string name) => classes.Contains(name);

    public void AddClass(string name)
    {
        if (classes.Contains(name)) return;

        classes.Add(name);
        Document.MarkStale(this);
    }

    public void RemoveClass(string name)
    {
        if (classes.Remove(name)) Document.MarkStale(this);
    }

    /// <summary>Calls the action again and again while the document is shown.</summary>
    public ScheduledItem Schedule(Action action, float everySeconds = 0.016f)
    {
        var item = new ScheduledItem(action, everySeconds);
        Document.Scheduled.Add(item);
        return item;
    }

    internal void Restyle(StyleSheet sheet, bool atOnce)
    {
        var look = new ElementLook();
        if (Parent is not null) look.Inherit(Parent.Look);
        sheet.Apply(this, look);
        look.Take(Style);
        Look = look;
        view.Take(look, atOnce);
        foreach (var child in children) child.Restyle(sheet, atOnce);
    }

    internal Vector2 MeasureText(float width) => view.MeasureText(width);

    internal void PutInto(Vector2 place, Vector2 size) => view.PutInto(place, size);

    internal void Press(bool isDown)
    {
        IsPressed = isDown;
        Document.MarkStale(this);
        if (!isDown) return;

        for (var element = this; element is not null; element = element.Parent) element.Pressed.Invoke(this);
    }
}

/// <summary>An action that an element repeats.</summary>
public sealed class ScheduledItem
{
    private float waited;

    internal ScheduledItem(Action action, float everySeconds) => (Action, EverySeconds) = (action, everySeconds);

    internal Action Action { get; }
    internal float EverySeconds { get; }
    public bool IsPaused { get; private set; }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    internal void Step(float seconds)
    {
        if (IsPaused) return;

        waited += seconds;
        // At most once a frame: nobody sees more.
        if (waited < EverySeconds) return;

        waited %= Math.Max(EverySeconds, 1e-4f);
        Guarded.Run(Action, static action => action());
    }
}
