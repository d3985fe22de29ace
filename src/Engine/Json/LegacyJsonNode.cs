/*
 * A mutable JSON tree whose scalars are all texts. Parse reads with JsonNode and From copies that
 * tree into legacy nodes. Looking up a member that does not exist gives a LegacyJsonPlace, which
 * remembers its parent and its name; the typed properties go through Read and Write, which a place
 * overrides to put the member into the parent. Printing recurses through Print, with a null prefix
 * for the compact form.
 */
using System.Globalization;
using System.Text;

namespace Orvane.Engine.Json;

/// <summary>
/// The older form of the JSON trees, in which older features read and write: every scalar is kept and printed as a
/// text, and a typed read of a missing member adds it with 0 or false.
/// </summary>
public abstract class LegacyJsonNode
{
    /// <summary>The text of a data node; empty for all others.</summary>
    public virtual string Value { get => ""; set { } }

    /// <summary>Whether there is no node, or only the place of one that nobody has written yet.</summary>
    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] LegacyJsonNode? node) => node is null or LegacyJsonPlace;

    public virtual int Count => 0;
    public virtual IReadOnlyCollection<LegacyJsonNode> Children => [];

    /// <summary>The member names of an object; none for every other node.</summary>
    public virtual IReadOnlyCollection<string>? Keys => null;

    /// <summary>
    /// On a node that is no object, the place has no home: typed reads through it give the default,
    /// and writes are dropped, as they are in the setter.
    /// </summary>
    public virtual LegacyJsonNode this[string key] { get => new LegacyJsonPlace(null, key); set { } }
    public virtual LegacyJsonNode this[int index] { get => new LegacyJsonPlace(null, ""); set { } }

    /// <summary>
    /// Only an array takes elements; on other nodes the call does nothing.
    /// </summary>
    public virtual void Add(LegacyJsonNode element) { }
    public void Add(string key, LegacyJsonNode value) => this[key] = value;
    public virtual bool Remove(string key) => false;

    /// <summary>
    /// Gives null for another kind of node, where JsonNode.AsArray throws.
    /// </summary>
    public LegacyJsonArray? AsArray => this as LegacyJsonArray;

    public int AsInt
    {
        // Read adds a missing member as "0". Text that is no whole number in the range of int,
        // such as "1.5", reads as 0 and stays unchanged.
        get => int.TryParse(Read("0"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
        set => Write(value.ToString(CultureInfo.InvariantCulture));
    }

    // Written with as many digits as older versions wrote, and without a minus before zero.
    public float AsFloat
    {
        // Thousands separators are allowed, so "1,234" reads as 1234.
        get => float.TryParse(Read("0"), NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var value) ? value : 0;
        // Negative zero equals 0, so the comparison replaces it with plain 0. Seven digits turn
        // 1234567.8 into 1234568.
        set => Write((value == 0 ? 0 : value).ToString("G7", CultureInfo.InvariantCulture));
    }

    public double AsDouble
    {
        get => double.TryParse(Read("0"), NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var value) ? value : 0;
        // Fifteen digits hide the rounding of binary fractions: 0.1 + 0.2 is written as 0.3.
        set => Write((value == 0 ? 0 : value).ToString("G15", CultureInfo.InvariantCulture));
    }

    public bool AsBool
    {
        get
        {
            var text = Read("false");
            // Any text that is neither true nor false counts as true unless it is empty, so "0" is
            // true here, unlike the number 0 in JsonNode.AsBool.
            return bool.TryParse(text, out var value) ? value : text.Length > 0;
        }
        set => Write(value ? "true" : "false");
    }

    /// <inheritdoc cref="JsonNode.Parse"/>
    public static LegacyJsonNode Parse(ReadOnlySpan<char> text) => From(JsonNode.Parse(text));

    /// <summary>
    /// Makes a deep copy, so later changes to one tree do not reach the other. The kind of a scalar
    /// is lost: 1 becomes the text "1", true becomes "true", and null becomes an empty text.
    /// </summary>
    public static LegacyJsonNode From(JsonNode node)
    {
        switch (node)
        {
            case JsonObject members:
                var converted = new LegacyJsonObject();
                foreach (var (key, value) in members) converted[key] = From(value);
                return converted;
            case JsonArray elements:
                var list = new LegacyJsonArray();
                foreach (var element in elements) list.Add(From(element));
                return list;
            default: return new LegacyJsonText(node.Value);
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        Print(text, null);
        return text.ToString();
    }

    /// <summary>The text in lines, each begun with the prefix.</summary>
    public string ToIndentedString(string prefix = "")
    {
        var text = new StringBuilder();
        Print(text, prefix);
        return text.ToString();
    }

    public static implicit operator LegacyJsonNode(string value) => new LegacyJsonText(value);

    /// <summary>
    /// A place keeps this empty form and prints nothing.
    /// </summary>
    internal virtual void Print(StringBuilder text, string? prefix) { }

    /// <summary>
    /// These two carry the typed properties. For a stored node the default is ignored and Value is
    /// used; a place uses the default and writes it to its parent.
    /// </summary>
    private protected virtual string Read(string whenMissing) => Value;
    private protected virtual void Write(string value) => Value = value;

    /// <summary>
    /// Shared by objects and arrays; a null key marks an element of an array. The compact form
    /// reads {"a":"1", "b":"2"}, with a space after the comma. The indented form puts each entry on
    /// its own line, three spaces deeper than its parent, with " : " after the name.
    /// </summary>
    private protected static void Print(StringBuilder text, string? prefix, char open, char close, IEnumerable<(string? Key, LegacyJsonNode Value)> entries)
    {
        text.Append(open);
        var first = true;
        foreach (var (key, value) in entries)
        {
            if (!first) text.Append(prefix is null ? ", " : ",");
            first = false;
            if (prefix is not null) text.Append('\n').Append(prefix).Append("   ");
            if (key is not null)
            {
                JsonWriter.WriteText(text, key);
                text.Append(prefix is null ? ":" : " : ");
            }

            // The longer prefix makes the child's own entries and closing bracket line up below
            // this entry.
            value.Print(text, prefix is null ? null : prefix + "   ");
        }

        // If there was no entry, first is still true and the brackets stay together as {} or [].
        if (prefix is not null && !first) text.Append('\n').Append(prefix);
        text.Append(close);
    }
}

/// <summary>A scalar of the older form.</summary>
public sealed class LegacyJsonText(string value) : LegacyJsonNode
{
    public override string Value { get; set; } = value;

    internal override void Print(StringBuilder text, string? prefix) => JsonWriter.WriteText(text, Value);
}

public sealed class LegacyJsonObject : LegacyJsonNode
{
    private readonly OrderedDictionary<string, LegacyJsonNode> members = [];

    public override int Count => members.Count;
    public override IReadOnlyCollection<LegacyJsonNode> Children => members.Values;
    public override IReadOnlyCollection<string> Keys => members.Keys;

    public override LegacyJsonNode this[string key]
    {
        // The lookup alone adds nothing, so Count and Keys stay as they were until a typed read or
        // a write goes through the place.
        get => members.TryGetValue(key, out var member) ? member : new LegacyJsonPlace(this, key);
        set => members[key] = value;
    }

    public override LegacyJsonNode this[int index]
    {
        // A place by number has no home, so writes through it are dropped: a member could not be
        // added without a name.
        get => index >= 0 && index < members.Count ? members.GetAt(index).Value : new LegacyJsonPlace(null, "");
        set => members.SetAt(index, value);
    }

    public override bool Remove(string key) => members.Remove(key);

    internal override void Print(StringBuilder text, string? prefix) =>
        Print(text, prefix, '{', '}', members.Select(member => ((string?)member.Key, member.Value)));
}

public sealed class LegacyJsonArray : LegacyJsonNode
{
    private readonly List<LegacyJsonNode> elements = [];

    public override int Count => elements.Count;
    public override IReadOnlyCollection<LegacyJsonNode> Children => elements;

    public override LegacyJsonNode this[int index]
    {
        get => index >= 0 && index < elements.Count ? elements[index] : new LegacyJsonPlace(null, "");
        // Throws outside the range, unlike the getter; the array grows only through Add.
        set => elements[index] = value;
    }

    public override void Add(LegacyJsonNode element) => elements.Add(element);

    internal override void Print(StringBuilder text, string? prefix) =>
        Print(text, prefix, '[', ']', elements.Select(element => ((string?)null, element)));
}

/// <summary>The place of a member that is not there. The first typed read or write through it adds the member.</summary>
internal sealed class LegacyJsonPlace(LegacyJsonNode? home, string key) : LegacyJsonNode
{
    public override LegacyJsonNode this[string inner]
    {
        // Places can be chained. For root["a"]["b"].AsInt = 5 the inner place writes "b" into the
        // outer one, whose setter then puts a new object with "b" into root under "a". Nothing is
        // added before that write.
        get => new LegacyJsonPlace(this, inner);
        set
        {
            if (home is not null) home[key] = new LegacyJsonObject { [inner] = value };
        }
    }

    private protected override string Read(string whenMissing)
    {
        // This is why a read changes the tree: the default becomes a real member, and it is
        // printed from then on.
        Write(whenMissing);
        return whenMissing;
    }

    private protected override void Write(string value)
    {
        // The place itself does not turn into the new node. To go on working with the member, look
        // it up in the parent again.
        if (home is not null) home[key] = new LegacyJsonText(value);
    }
}
