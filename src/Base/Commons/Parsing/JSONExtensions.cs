/*
 * Helpers on LegacyJsonNode for finding members, checking them, and converting between nodes and
 * plain values. A caller usually checks a key first and then reads the member with GetValue, which
 * is strict, or GetSafeValue, which falls back to defaults. The checks differ in what they do with
 * a missing json: HasFilledFieldUnderKey answers false, while HasFilledFieldUnderKey_Legacy and
 * TryGetValue throw. ToTimeSpanHMS shows the usual path, from a check of its three members through
 * GetValue to a check of the ranges.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>How older features read and write their JSON.</summary>
public static class JSONExtensions
{
    internal const string HOURS = "hours";
    internal const string MINUTES = "minutes";
    internal const string SECONDS = "seconds";
    private const string MISSING_KEY = "--missing key--";

    /// <summary>
    /// Keys is null for a node without named members, which counts as not having the key.
    /// </summary>
    public static bool HasKey(this LegacyJsonNode json, string key) => json.Keys?.Contains(key) ?? false;

    /// <summary>
    /// An empty list of keys gives true.
    /// </summary>
    public static bool HasAllKeys(this LegacyJsonNode input, string[] keys) => Array.TrueForAll(keys, input.HasKey);

    public static bool HasKeyNotCaseSensitive(this LegacyJsonNode json, string key) => FindKey(json, key) is not null;

    public static LegacyJsonNode? GetValueByNotCaseSensitiveKey(this LegacyJsonNode json, string key)
    {
        // The member is read by the spelling found in the JSON, not by the one asked for.
        if (FindKey(json, key) is { } found) return json[found];

        Log.Error(json.Keys is null
            ? "JSONExtensions.GetValueByNotCaseSensitiveKey. JSON has no children"
            : "JSONExtensions.GetValueByNotCaseSensitiveKey. JSON has no given key");
        return null;
    }

    /// <summary>Whether the member has a text or something in it.</summary>
    public static bool HasFilledFieldUnderKey([NotNullWhen(true)] this LegacyJsonNode? json, string key) =>
        TryGetMember(json, key, out var member) && (member.Value.Length > 0 || member.Children.Count > 0);

    /// <summary>Whether the member is there at all: an empty text counts as filled.</summary>
    public static bool HasFilledFieldUnderKey_Legacy(this LegacyJsonNode? json, string key)
    {
        if (LegacyJsonNode.IsMissing(json)) throw new NullReferenceException("Json is null!");
        if (!json.HasKey(key)) return false;
        if (LegacyJsonNode.IsMissing(json[key])) throw new ArgumentNullException(json.Value, $"Json[{key}] is null!");
        // Measures the JSON text of the member rather than its Value, so even the quotes of an
        // empty text count.
        return json[key].ToString().Length > 0;
    }

    /// <summary>
    /// False for an empty array and for a member that is no array.
    /// </summary>
    public static bool HasFilledArrayUnderKey([NotNullWhen(true)] this LegacyJsonNode? json, string key) =>
        TryGetMember(json, key, out var member) && member is LegacyJsonArray { Count: > 0 };

    /// <summary>
    /// Null stands for an absent key; a missing json throws in the check before anything is read.
    /// </summary>
    public static LegacyJsonNode? TryGetValue(this LegacyJsonNode? json, string key) =>
        json.HasFilledFieldUnderKey_Legacy(key) ? json![key] : null;

    public static string GetReadableData(this LegacyJsonNode json, string key)
    {
        var member = json[key];
        // A missing member is passed on as null, and GetReadableString decides what stands for it.
        return (LegacyJsonNode.IsMissing(member) ? null : member.Value).GetReadableString();
    }

    /// <summary>
    /// An absent key gives the marker text, while a missing json is treated like a null text.
    /// </summary>
    public static string TryGetReadableData(this LegacyJsonNode? json, string key) =>
        LegacyJsonNode.IsMissing(json) ? ((string?)null).GetReadableString()
        : json.HasKey(key) ? json.GetReadableData(key)
        : MISSING_KEY;

    public static string ToPrettyJSON(this LegacyJsonNode json) => "\n" + json.ToIndentedString();

    /// <summary>The same tree in the current form, in which every scalar is a text.</summary>
    public static JsonNode ConvertToNewJSON(this LegacyJsonNode json) => JsonNode.Parse(json.ToString());

    /// <summary>The value, or an error when it is missing, a tree or of another type.</summary>
    public static T GetValue<T>(this LegacyJsonNode? json)
    {
        // Nodes skip these checks and are returned as they are. Asking for a LegacyJsonArray when
        // the node is of another kind fails at the last cast.
        if (!IsNode<T>())
        {
            if (LegacyJsonNode.IsMissing(json) && typeof(T) != typeof(string)) throw new ArgumentNullException(nameof(json));
            if (json!.Children.Count > 0) throw new Exception("JSONNode.GetValue<T>. Getting simple value from JSON tree!");
        }

        var type = typeof(T);
        // Numbers are read with a decimal point: "0.5" is a half, but a comma counts as a group
        // separator, so "0,5" gives 5. The cast of the text to object keeps it a string, because a
        // text can convert to a node by itself, as the assignments in SetValue do.
        object value =
            type == typeof(int) ? NumberTexts.ReadInt(json!.Value)
            : type == typeof(bool) ? bool.Parse(json!.Value)
            : type == typeof(double) ? NumberTexts.ReadDouble(json!.Value)
            : type == typeof(float) ? NumberTexts.ReadFloat(json!.Value)
            : type == typeof(string) ? (object)json!.Value
            : IsNode<T>() ? json!
            : throw new Exception("JSONExtensions.GetValue<T>. Unsupported type: " + type.FullName);
        return (T)value;
    }

    /// <summary>The value, or 0, false or an empty text. Reading a missing member adds it with that.</summary>
    public static T GetSafeValue<T>(this LegacyJsonNode json)
    {
        // Defaults only replace a missing or unusable value; a tree asked for as a plain value is
        // still an error.
        if (json.Children.Count > 0 && !IsNode<T>())
            throw new Exception("JSONNode.GetSafeValue<T>. Getting simple value from JSON tree!");

        var type = typeof(T);
        object value =
            type == typeof(int) ? json.AsInt
            : type == typeof(bool) ? json.AsBool
            : type == typeof(double) ? json.AsDouble
            : type == typeof(float) ? json.AsFloat
            : type == typeof(string) ? (object)json.Value
            : IsNode<T>() ? json
            : throw new Exception("JSONExtensions.GetSafeValue<T>. Unsupported type: " + type.FullName);
        return (T)value;
    }

    /// <summary>Sets a member. A number or boolean does not replace a member that is an object or array.</summary>
    public static void SetValue<T>(this LegacyJsonNode json, string key, T value)
    {
        // The value's own type picks the case. Numbers and booleans are set through the member
        // that json[key] gives, whereas texts and nodes are assigned to the key and replace what
        // was there. Other types, such as long, throw.
        switch (value)
        {
            case int number: json[key].AsInt = number; break;
            case bool flag: json[key].AsBool = flag; break;
            case double number: json[key].AsDouble = number; break;
            case float number: json[key].AsFloat = number; break;
            case string text: json[key] = text; break;
            // Only a null declared as string is accepted, and it is stored as an empty text; any
            // other null reaches the default case.
            case null when typeof(T) == typeof(string): json[key] = ""; break;
            case LegacyJsonNode node: json[key] = node; break;
            default: throw new Exception("JSONExtensions.SetValue<T>. Unsupported type: " + typeof(T).FullName);
        }
    }

    /// <summary>Adds any value as its text, without the NUL characters that end a text for some readers.</summary>
    public static void SafeAdd<T>(this LegacyJsonNode json, string key, T value)
    {
        // Without this, Convert.ToString would turn null into an empty text.
        ArgumentNullException.ThrowIfNull(value);
        // NumberTexts limits the digits, so 1f / 3 is stored as 0.3333333.
        var text = value switch
        {
            float number => NumberTexts.Write(number),
            double number => NumberTexts.Write(number),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
        };
        json[key] = text.GetSafeStringForJSON();
    }

    /// <summary>
    /// Strict: one element that GetValue refuses makes the whole call throw.
    /// </summary>
    public static List<T> ToList<T>(this LegacyJsonArray? array) => [.. Elements(array).Select(element => element.GetValue<T>())];

    /// <summary>
    /// Unusable elements become defaults and keep their place, but a tree among them throws unless
    /// T is a node type.
    /// </summary>
    public static List<T> ToSafeList<T>(this LegacyJsonArray? array) => [.. Elements(array).Select(element => element.GetSafeValue<T>())];

    public static int ParseToIntWithCustomException(this LegacyJsonNode input, Exception exception) =>
        Parse(input.Value, NumberTexts.ReadInt, exception);

    public static float ParseToFloatWithCustomException(this LegacyJsonNode input, Exception exception) =>
        Parse(input.Value, NumberTexts.ReadFloat, exception);

    public static TimeSpan ToTimeSpanHMS(this LegacyJsonNode? json)
    {
        if (LegacyJsonNode.IsMissing(json)) throw new ArgumentNullException(null, "JSON is null!");
        // The check runs before the values are read, so an absent or empty member is reported
        // together with the whole JSON.
        if (!json.HasFilledFieldUnderKey(HOURS) || !json.HasFilledFieldUnderKey(MINUTES) || !json.HasFilledFieldUnderKey(SECONDS))
            throw new FormatException("JSON is in wrong format and can't be translate to TimeSpan! JSON: " + json.ToPrettyJSON());

        var (hours, minutes, seconds) = (json[HOURS].GetValue<int>(), json[MINUTES].GetValue<int>(), json[SECONDS].GetValue<int>());
        // TimeSpan would carry 90 minutes over into 1:30, so each part is held to its clock range
        // first. The largest result is 23:59:59.
        return hours is >= 0 and <= 23 && minutes is >= 0 and <= 59 && seconds is >= 0 and <= 59
            ? new TimeSpan(hours, minutes, seconds)
            : throw new FormatException($"Incorrect value in json! Hours: {hours} Minutes: {minutes} Seconds: {seconds}");
    }

    private static bool IsNode<T>() => typeof(T) == typeof(LegacyJsonNode) || typeof(T) == typeof(LegacyJsonArray);

    /// <summary>
    /// Takes the first match in the order of Keys: with members "Id" and "ID", asking for "ID"
    /// finds "Id".
    /// </summary>
    private static string? FindKey(LegacyJsonNode json, string key) =>
        json.Keys?.FirstOrDefault(name => name.Equals(key, StringComparison.OrdinalIgnoreCase));

    private static bool TryGetMember(LegacyJsonNode? json, string key, [NotNullWhen(true)] out LegacyJsonNode? member)
    {
        // HasKey is asked before the indexer, so no absent member is read. A member that is there
        // but counts as missing gives false as well.
        member = !LegacyJsonNode.IsMissing(json) && json.HasKey(key) ? json[key] : null;
        return !LegacyJsonNode.IsMissing(member);
    }

    /// <summary>
    /// Null throws at once, while an empty array gives an empty list.
    /// </summary>
    private static IEnumerable<LegacyJsonNode> Elements(LegacyJsonArray? array) =>
        array?.Children ?? throw new ArgumentNullException(null, "Array is null!");

    private static T Parse<T>(string text, Func<string?, T> read, Exception exception)
    {
        try
        {
            return read(text);
        }
        catch (Exception)
        {
            // The caller's exception takes the place of whatever the reader threw, be it for the
            // format or for the range.
            throw exception;
        }
    }
}
