using System.Xml;
using System.Xml.Linq;

namespace Orvane.Engine.Interface;

/// <summary>
/// A tree of elements that fills its node's rectangle: boxes, labels, buttons and images, each with a name, classes and a
/// text. Looks come from the style sheet of the same name beside the file.
/// </summary>
public sealed class Document : Behaviour
{
    private static readonly string[] Kinds = ["box", "label", "button", "image"];

    private readonly HashSet<Element> changed = [];
    private string source = "";
    private StyleSheet? sheet;
    private bool isStale;

    /// <summary>The path of the document among the assets.</summary>
    [Field]
    public string Source
    {
        get => source;
        set
        {
            source = value;
            if (HasNode && HasWoken) Load();
        }
    }

    /// <summary>The topmost element; none before the document is built.</summary>
    public Element? Root { get; private set; }

    internal List<ScheduledItem> Scheduled { get; } = [];

    /// <summary>Builds the document from texts.</summary>
    public void Build(string document, string styles)
    {
        if (Root is not null) DestroyNow(Root.Node);
        Scheduled.Clear();
        changed.Clear();
        var folder = source.Contains('/') ? source[..(source.LastIndexOf('/') + 1)] : "";
        sheet = StyleSheet.Read(styles, source + ".css", name => Assets.Load<StyleText>(folder + name)?.Text);
        try
        {
            Root = Read(XDocument.Parse(document, LoadOptions.SetLineInfo).Root!, null);
        }
        catch (XmlException exception)
        {
            throw new AssetException($"{source}.xml({exception.LineNumber}): {exception.Message}", exception);
        }

        Refresh(atOnce: true);
    }

    protected override void OnWake() => Load();

    protected override void OnUpdate()
    {
        for (var i = 0; i < Scheduled.Count; i++) Scheduled[i].Step(GameTime.UnscaledDelta);
        TellEnds();
    }

    protected override void OnLayout()
    {
        if (isStale) Refresh(atOnce: false);
    }

    protected override void OnSizeChanged() => isStale = true;

    internal void MarkStale() => isStale = true;

    /// <summary>Classes of the element changed: its transition will end, if only at once.</summary>
    internal void MarkStale(Element element)
    {
        isStale = true;
        changed.Add(element);
    }

    private void TellEnds()
    {
        if (changed.Count == 0 || isStale) return;

        foreach (var element in changed.ToArray())
        {
            if (element.IsChanging) continue;

            changed.Remove(element);
            element.TransitionEnded.Invoke();
        }
    }

    private void Load()
    {
        if (source.Length == 0) return;

        var text = Assets.Load<string>(source) ?? throw new AssetException($"There is no interface document '{source}'.");
        Build(text, Assets.Load<StyleText>(source)?.Text ?? "");
    }

    private Element Read(XElement from, Element? parent)
    {
        var kind = from.Name.LocalName;
        if (!Kinds.Contains(kind)) throw Fault(from, $"an element is one of {string.Join(", ", Kinds)}, not '{kind}'.");

        var element = new Element(this, parent, kind, (string?)from.Attribute("name") ?? "");
        foreach (var attribute in from.Attributes())
            switch (attribute.Name.LocalName)
            {
                case "name": break;
                case "class": foreach (var name in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)) element.AddClass(name); break;
                case "text": element.Text = attribute.Value; break;
                case "term": element.Text = Terms.TryTranslate(attribute.Value, out var translated) ? translated : attribute.Value; break;
                case "pointer": element.IgnoresPointer = attribute.Value == "ignore"; break;
                default: throw Fault(from, $"'{attribute.Name.LocalName}' is nothing that an element knows; use name, class, text, term or pointer.");
            }

        foreach (var child in from.Elements()) Read(child, element);
        return element;
    }

    private AssetException Fault(IXmlLineInfo place, string message) => new($"{source}.xml({place.LineNumber}): {message}");

    private void Refresh(bool atOnce)
    {
        if (Root is null || sheet is null) return;

        isStale = false;
        Root.Restyle(sheet, atOnce);
        ElementLayout.Arrange(Root, System.Numerics.Vector2.Zero, Rectangle.Size);
        // Ways given as shares of an element's size are known only now.
        if (atOnce) Root.Restyle(sheet, atOnce);
        isStale = false;
        if (atOnce) changed.Clear();
    }
}

/// <summary>The text of a style sheet.</summary>
internal sealed record StyleText(string Text);
