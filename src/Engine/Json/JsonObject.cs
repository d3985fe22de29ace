/*
 * Holds the members of a JSON object, reachable by name and by place. Reads of what is not there
 * give the missing node instead of failing, so that lookups can be chained.
 */
using System.Collections;

namespace Orvane.Engine.Json;

/// <summary>Members in the order in which they were written or added. Setting a known member keeps its place.</summary>
public sealed class JsonObject : JsonNode, IEnumerable<KeyValuePair<string, JsonNode>>
{
    private readonly OrderedDictionary<string, JsonNode> members = [];

    public override JsonKind Kind => JsonKind.Object;
    public override int Count => members.Count;
    public override IReadOnlyCollection<JsonNode> Children => members.Values;
    public override IReadOnlyCollection<string> Keys => members.Keys;

    public override JsonNode this[string key]
    {
        get => members.TryGetValue(key, out var member) ? member : JsonScalar.Missing;
        // Adds an unknown name at the end. For a known one only the value changes, so a name that
        // occurs twice in a document keeps its first place and its last value.
        set => members[key] = value;
    }

    public override JsonNode this[int index]
    {
        get => index >= 0 && index < members.Count ? members.GetAt(index).Value : JsonScalar.Missing;
        // Replaces the value and leaves the name; a place outside the range throws.
        set => members.SetAt(index, value);
    }

    public override bool Has(string key) => members.ContainsKey(key);

    public override bool Remove(string key) => members.Remove(key);

    public IEnumerator<KeyValuePair<string, JsonNode>> GetEnumerator() => members.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
