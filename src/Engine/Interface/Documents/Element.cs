using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>A part of an interface document.</summary>
public sealed class Element
{
    private readonly List<Element> children = [];
    private readonly List<string> classes = [];

    internal Element(string kind, string name)
    {
        Kind = kind;
        Name = name;
    }

    /// <summary>What it is: box, label, button or image.</summary>
    public string Kind { get; }

    public string Name { get; }
    public Element? Parent { get; private set; }
    public IReadOnlyList<Element> Children => children;
    public IReadOnlyList<string> Classes => classes;

    /// <summary>Values of this element alone, which go before those of its classes.</summary>
    public InlineStyle Style { get; } = new();

    public string Text { get; set; } = "";
    public bool HasMarkup { get; set; } = true;

    /// <summary>The pointer goes through to what is behind.</summary>
    public bool IgnoresPointer { get; set; }

    public Signal Clicked { get; } = new();

    /// <summary>A press on the element or below it.</summary>
    public Signal<Element> Pressed { get; } = new();

    /// <summary>The change of style after a class came or went is done, also when it took no time.</summary>
    public Signal TransitionEnded { get; } = new();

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
            if (element.classes.Contains(className)) found.Add(element);
            foreach (var child in element.children) Collect(child);
        }
    }

    public Element? FirstLabel => Kind == "label" ? this : children.Select(child => child.FirstLabel).FirstOrDefault(label => label is not null);

    public bool HasClass(string name) => classes.Contains(name);

    public void AddClass(string name)
    {
        if (!classes.Contains(name)) classes.Add(name);
    }

    public void RemoveClass(string name) => classes.Remove(name);

    /// <summary>Calls the action again and again while the document is shown.</summary>
    public ScheduledItem Schedule(Action action, float everySeconds = 0.016f) => new(action, everySeconds);

    internal void Add(Element child)
    {
        child.Parent = this;
        children.Add(child);
    }
}

/// <summary>Style values set by code; none leaves a value to the classes.</summary>
public sealed class InlineStyle
{
    public float? Opacity { get; set; }

    /// <summary>False takes the element out of the layout.</summary>
    public bool? IsShown { get; set; }

    public Color? TextColor { get; set; }
    public Color? Background { get; set; }
    public Color? BorderLeftColor { get; set; }
    public Color? BorderTopColor { get; set; }
    public Color? BorderRightColor { get; set; }
    public Color? BorderBottomColor { get; set; }
    public Sprite? BackgroundImage { get; set; }
    public Color? BackgroundImageTint { get; set; }
}

/// <summary>An action that an element repeats.</summary>
public sealed class ScheduledItem
{
    internal ScheduledItem(Action action, float everySeconds) => (Action, EverySeconds) = (action, everySeconds);

    internal Action Action { get; }
    internal float EverySeconds { get; }
    public bool IsPaused { get; private set; }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;
}
