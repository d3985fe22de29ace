/*
 * Covers the helpers that search, read and write the legacy JSON tree, along with its conversion
 * to the new JSON form and to time spans. The searching and reading tests work on one small tree
 * with a member for each case: filled and empty text, filled and empty list, an object, and a word
 * that is no number. Reading comes in a strict form that throws on unsuitable content and a
 * lenient one that falls back to a default.
 */
using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Commons;

public class JSONExtensionsTests
{
    private readonly LegacyJsonNode json =
        LegacyJsonNode.Parse("""{"Key":"42","empty":"","list":[1,2],"none":[],"inner":{"a":"x"},"word":"yes"}""");

    [Fact]
    public void Members_are_found_by_what_they_hold()
    {
        // An empty list of keys is satisfied by definition.
        Assert.True(json.HasAllKeys(["Key", "empty"]) && json.HasAllKeys([]));
        // Asking a plain value for a key answers false instead of throwing.
        Assert.False(json.HasKey("KEY") || json["Key"].HasKey("Key"));
        Assert.True(json.HasKeyNotCaseSensitive("KEY"));
        Assert.Equal("42", json.GetValueByNotCaseSensitiveKey("kEY")!.Value);

        Assert.True(json.HasFilledFieldUnderKey("inner") && json.HasFilledFieldUnderKey("Key"));
        Assert.False(json.HasFilledFieldUnderKey("empty") || json.HasFilledFieldUnderKey("absent"));
        // The legacy variant differs on this one point: an empty text under an existing key counts
        // as filled.
        Assert.True(json.HasFilledFieldUnderKey_Legacy("empty"));
        Assert.True(json.HasFilledArrayUnderKey("list"));
        Assert.False(json.HasFilledArrayUnderKey("none") || json.HasFilledArrayUnderKey("Key") || json.HasFilledArrayUnderKey("absent"));
        // Looking for an absent key must not create it in the tree.
        Assert.False(json.HasKey("absent"));

        Assert.Equal("--missing key--", json.TryGetReadableData("absent"));
        Assert.Equal("--empty--", json.TryGetReadableData("empty"));
        Assert.Equal("--null--", ((LegacyJsonNode?)null).TryGetReadableData("Key"));
    }

    [Fact]
    public void Strict_reads_fail_where_lenient_ones_give_nothing()
    {
        Assert.Equal(42, json["Key"].GetValue<int>());
        Assert.Throws<FormatException>(() => json["word"].GetValue<int>());
        Assert.Throws<ArgumentNullException>(() => json["absent"].GetValue<int>());
        Assert.Equal("JSONNode.GetValue<T>. Getting simple value from JSON tree!",
            Assert.Throws<Exception>(() => json["inner"].GetValue<int>()).Message);
        // An absent member reads as empty text, whereas the same read as a number throws.
        Assert.Equal("", json["absent"].GetValue<string>());
        Assert.False(json.HasKey("absent"));

        Assert.Equal(0, json["word"].GetSafeValue<int>());
        // "yes" is no boolean text, but a lenient read takes it as true; the empty text gives
        // false.
        Assert.True(json["word"].GetSafeValue<bool>());
        Assert.False(json["empty"].GetSafeValue<bool>());
        Assert.Equal(0, json["absent"].GetSafeValue<int>());
        // After the lenient number read the absent key gives "0", where the strict read gave empty
        // text. The HasKey check therefore has to stay above it.
        Assert.Equal("0", json["absent"].Value);

        Assert.Equal([1, 2], json["list"].AsArray.ToList<int>());
        Assert.StartsWith("Array is null!", Assert.Throws<ArgumentNullException>(() => ((LegacyJsonArray?)null).ToList<int>()).Message);
    }

    [Fact]
    public void Written_values_take_their_form()
    {
        var written = new LegacyJsonObject();
        // The two writers differ in case: SetValue stores "true" and SafeAdd stores "True". Stored
        // files may hold either form.
        written.SetValue("set", true);
        written.SafeAdd("added", true);
        // The zero character is dropped on writing.
        written.SafeAdd("text", "a\0b");
        written.SafeAdd("day", DayOfWeek.Monday);
        written.SetValue("number", 5);
        written.SetValue("third", 1 / 3f);
        // The sum is 0.30000000000000004 as a double; it is written with fewer digits, as 0.3.
        // Negative zero loses its sign in the next line.
        written.SetValue("sum", 0.1 + 0.2);
        written.SetValue("zero", -0d);
        written.SetValue<string>("none", null!);
        Assert.Equal(
            """{"set":"true", "added":"True", "text":"ab", "day":"Monday", "number":"5", "third":"0.3333333", "sum":"0.3", "zero":"0", "none":""}""",
            written.ToString());
        Assert.Equal("""{"number":"5"}""", LegacyJsonNode.Parse("""{"number":5}""").ConvertToNewJSON().ToString());
    }

    [Theory]
    [InlineData("""{"hours":"23","minutes":"59","seconds":"59"}""", null)]
    [InlineData("""{"hours":"24","minutes":"59","seconds":"59"}""", "Incorrect value in json! Hours: 24 Minutes: 59 Seconds: 59")]
    [InlineData("""{"hours":"1","minutes":"2","seconds":""}""", "JSON is in wrong format and can't be translate to TimeSpan! JSON: ")]
    public void Time_spans_are_read_within_a_day(string text, string? error)
    {
        var failure = Record.Exception(() => Assert.Equal(new TimeSpan(23, 59, 59), LegacyJsonNode.Parse(text).ToTimeSpanHMS()));
        // Record.Exception also catches a failed comparison. IsType demands exactly
        // FormatException, so such a failure can't pass for a rejected text.
        if (error is null) Assert.Null(failure);
        else Assert.StartsWith(error, Assert.IsType<FormatException>(failure).Message);
    }

    /// <summary>
    /// The hours are the component 2, not the total of 26, so the day is lost.
    /// </summary>
    [Fact]
    public void Time_spans_lose_their_days() =>
        Assert.Equal("""{"hours":"2", "minutes":"5", "seconds":"0"}""", new TimeSpan(1, 2, 5, 0).ToJSONHMS().ToString());
}
