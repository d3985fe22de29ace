using System.Globalization;

namespace Orvane.Engine.Json;

public enum JsonKind { Missing, Null, Boolean, Number, Text, Array, Object }

/// <summary>
/// A node of a JSON tree. Members keep the order of the document. Typed reads never fail: what is missing or of
/// another kind reads as 0, false or an empty text, and a number in quotes reads as a number.
/// </summary>
public abstract class JsonNode
{
    public abstract JsonKind Kind { get; }

    public bool IsMissing => Kind == JsonKind.Missing;
    public bool IsObject => Kind == JsonKind.Object;
    public bool IsArray => Kind == JsonKind.Array;
    public bool IsText => Kind == JsonKind.Text;
    public bool IsNumber => Kind == JsonKind.Number;
    public bool IsNull => Kind is JsonKind.Null or JsonKind.Missing;

    /// <summary>The text of a scalar; empty for objects, arrays, null and what is missing.</summary>
    public virtual string Value => "";

    public virtual int Count => 0;

    /// <summary>The elements of an array or the values of an object.</summary>
    public virtual IReadOnlyCollection<JsonNode> Children => [];

    /// <summary>The member names of an object, in document order.</summary>
    public virtual IReadOnlyCollection<string> Keys => [];

    /// <summary>The member of an object; a missing one is a node that reads as nothing.</summary>
    public virtual JsonNode this[string key]
    {
        get => JsonScalar.Missing;
        set => throw new InvalidOperationException($"A JSON {Kind} has no members: '{key}' cannot be set.");
    }

    /// <summary>The element of an array, or the value at a place of an object.</summary>
    public virtual JsonNode this[int index]
    {
        get => JsonScalar.Missing;
        set => throw new InvalidOperationException($"A JSON {Kind} has no elements: {index} cannot be set.");
    }

    public virtual bool Has(string key) => false;

    public virtual void Add(JsonNode? element) => throw new InvalidOperationException($"A JSON {Kind} takes no elements.");

    public void Add(string key, JsonNode? value) => this[key] = value ?? JsonScalar.Null;

    public virtual bool Remove(string key) => false;

    public int AsInt => (int)AsLong;

    public long AsLong => long.TryParse(Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) ? whole : (long)AsDouble;

    public float AsFloat => (float)AsDouble;

    public double AsDouble => double.TryParse(Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>True for true, for a number other than 0 and for any text but "false" and the empty one.</summary>
    public bool AsBool => Kind == JsonKind.Number ? AsDouble != 0 : bool.TryParse(Value, out var value) ? value : Value.Length > 0;

    public JsonObject AsObject => this as JsonObject ?? throw new InvalidCastException($"A JSON object was expected, not {Kind}.");

    public JsonArray AsArray => this as JsonArray ?? throw new InvalidCastException($"A JSON array was expected, not {Kind}.");

    /// <summary>Reads a text.</summary>
    /// <exception cref="FormatException">The text is no JSON; the message tells line and column.</exception>
    public static JsonNode Parse(ReadOnlySpan<char> text) => new JsonReader(text).ReadDocument();

    /// <summary>Reads a text from outside, which may be anything.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out JsonNode node)
    {
        try
        {
            node = Parse(text);
            return true;
        }
        catch (FormatException)
        {
            node = JsonScalar.Missing;
            return false;
        }
    }

    /// <summary>The compact text, without any white space.</summary>
    public override string ToString() => JsonWriter.Write(this, indented: false);

    public string ToIndentedString() => JsonWriter.Write(this, indented: true);

    public static implicit operator JsonNode(string? value) => value is null ? JsonScalar.Null : new JsonScalar(JsonKind.Text, value);
    public static implicit operator JsonNode(int value) => (long)value;
    public static implicit operator JsonNode(long value) => new JsonScalar(JsonKind.Number, value.ToString(CultureInfo.InvariantCulture));
    public static implicit operator JsonNode(float value) => new JsonScalar(JsonKind.Number, Finite(value).ToString(CultureInfo.InvariantCulture));
    public static implicit operator JsonNode(double value) => new JsonScalar(JsonKind.Number, Finite(value).ToString(CultureInfo.InvariantCulture));
    public static implicit operator JsonNode(bool value) => value ? JsonScalar.True : JsonScalar.False;

    private static T Finite<T>(T value) where T : System.Numerics.IFloatingPointIeee754<T> =>
        T.IsFinite(value) ? value : throw new ArgumentException($"JSON has no number for {value}.");
}

/// <summary>A text, number, boolean or null. A number keeps the digits with which it was written.</summary>
public sealed class JsonScalar : JsonNode
{
    public static JsonScalar Missing { get; } = new(JsonKind.Missing, "");
    public static JsonScalar Null { get; } = new(JsonKind.Null, "");
    public static JsonScalar True { get; } = new(JsonKind.Boolean, "true");
    public static JsonScalar False { get; } = new(JsonKind.Boolean, "false");

    internal JsonScalar(JsonKind kind, string value)
    {
        Kind = kind;
        Value = value;
    }

    public override JsonKind Kind { get; }
    public override string Value { get; }
}
