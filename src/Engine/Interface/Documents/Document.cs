namespace Orvane.Engine.Interface;

/// <summary>A tree of elements whose looks come from a style sheet by their classes.</summary>
public sealed class Document : Behaviour
{
    /// <summary>The name of the document's file; its style sheet stands beside it.</summary>
    [Field] public string Source { get; set; } = "";

    /// <summary>The topmost element; none before the document is built.</summary>
    public Element? Root { get; private set; }
}
