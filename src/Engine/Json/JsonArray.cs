/*
 * Holds the elements of a JSON array in a list and presents them through the common node
 * interface.
 */
using System.Collections;

namespace Orvane.Engine.Json;

public sealed class JsonArray : JsonNode, IEnumerable<JsonNode>
{
    private readonly List<JsonNode> elements = [];

    public static JsonArray Of(IEnumerable<JsonNode> elements) => [.. elements];

    /// <summary>
    /// Each text is converted to a node as it is added; a null text becomes a JSON null.
    /// </summary>
    public static JsonArray Of(IEnumerable<string> texts) => [.. texts];

    public override JsonKind Kind => JsonKind.Array;
    public override int Count => elements.Count;
    public override IReadOnlyCollection<JsonNode> Children => elements;

    public override JsonNode this[int index]
    {
        // Reading outside the range gives the missing node, while setting there throws: only Add
        // makes the array longer.
        get => index >= 0 && index < elements.Count ? elements[index] : JsonScalar.Missing;
        set => elements[index] = value;
    }

    public override void Add(JsonNode? element) => elements.Add(element ?? JsonScalar.Null);

    public IEnumerator<JsonNode> GetEnumerator() => elements.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
