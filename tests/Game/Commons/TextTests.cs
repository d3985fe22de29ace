using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public class TextTests
{
    private enum Place { None, ArtID }

    [Fact]
    public void Dates_are_stored_by_day_and_month()
    {
        var date = new DateTime(2025, 3, 5, 14, 7, 9);
        Assert.Equal("05/03/2025 14:07:09", date.AddMilliseconds(500).IndependentFormat());
        Assert.Equal(date, DateTimeMethods.ReadIndependentDate("05/03/2025 14:07:09"));
        Assert.Equal("01/01/1970 00:00:00", DateTimeMethods.OldDate.IndependentFormat());
        Assert.Throws<FormatException>(() => DateTimeMethods.ReadIndependentDate("03/25/2025 14:07:09"));
    }

    [Fact]
    public void Days_and_months_ignore_what_is_below_them()
    {
        var (morning, night) = (new DateTime(2025, 3, 5), new DateTime(2025, 3, 5, 23, 59, 0));
        Assert.True(DateTimeMethods.IsDayEqual(morning, night) && DateTimeMethods.IsDayOlderOrEqual(night, morning));
        Assert.False(DateTimeMethods.IsDayOlder(morning, night));
        Assert.True(DateTimeMethods.IsMonthOlder(new DateTime(2024, 12, 31), new DateTime(2025, 1, 1)));
        Assert.False(DateTimeMethods.IsDayFromMonth(new DateTime(2025, 1, 15), new DateTime(2024, 1, 15)));
        Assert.True(DateTimeMethods.IsDayBetweenInclusive(night, morning, morning));
    }

    [Fact]
    public void Hashes_have_the_form_that_others_compare()
    {
        Assert.Equal("A9993E364706816ABA3E25717850C26C9CD0D89D", HashMethods.SHA1("abc"));
        Assert.Equal("BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD", HashMethods.SHA256("abc"));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", HashMethods.MD5("abc"));
        Assert.Equal(HashMethods.MD5("?"), HashMethods.MD5("é"));
        Assert.Equal("", HashMethods.SHA1(""));
        // The bytes 90 01 50 98 3C D2 4F B0 D6 96 3F 7D 28 E1 7F 72, of which only those below 80 are ASCII.
        Assert.Equal("?\u0001P?<?O???" + "?}(?\u007fr", "abc".GetMD5());
        Assert.Equal(17, HashMethods.GetCombinedHashCode(null, null));
        Assert.Equal(17 * 29 + 5, HashMethods.GetCombinedHashCode(null, 5));
    }

    [Fact]
    public void The_device_keeps_its_id()
    {
        using var host = new HeadlessHost();
        var id = new DeviceMethods().GetDeviceID();
        Assert.Matches("^([0-9a-f]{8}-){4}[0-9a-f]{8}$", id);
        Assert.Equal(id, new DeviceMethods().GetDeviceID());
    }

    [Fact]
    public void Stored_lists_lose_only_their_damaged_parts()
    {
        Assert.Equal([1, 2], ":1::2:x:".Deprecated_Split<int>(':'));
        Assert.Equal(["a", "", "b"], "a::b".Deprecated_Split<string>(':'));
        Assert.Equal([Place.ArtID, Place.None], "ArtID:nowhere:0".Deprecated_Split<Place>(':'));
        Assert.Empty("".Deprecated_Split<int>(':'));
        Assert.Empty(((string?)null).Deprecated_Split<int>(':'));
    }

    [Fact]
    public void Names_are_found_without_case_and_spaces()
    {
        Assert.Equal(Place.ArtID, EnumMethods.ParseWithoutCaseSensitivityAndSpaces<Place>("art id"));
        Assert.Equal("In EnumType: Place there is no value not case sensitive value: sky",
            Assert.Throws<Exception>(() => EnumMethods.ParseWithoutCaseSensitivityAndSpaces<Place>("s ky")).Message);

        using var host = new HeadlessHost();
        host.ExpectError("artid");
        Assert.Equal(Place.None, EnumMethods.ParseWithDefaultValue("artid", Place.None));
    }

    [Fact]
    public void Texts_are_cut_and_changed()
    {
        Assert.Equal("ArtId", StringMethods.FromSnakeCaseToPascalCase("__art_id_"));
        Assert.Equal("HELLOWorld", StringMethods.FromSnakeCaseToPascalCase("HELLO_world"));
        Assert.Equal(["a", "b"], StringMethods.GetSplittedTextLines("a\r\n\r\nb\n"));
        Assert.Equal("abcab", StringMethods.RepeatedString("abc", 5));
        Assert.Equal("text", StringMethods.XOR(StringMethods.XOR("text", "a key"), "a key"));
        Assert.Equal("file.json", "file.json.json".TrimEnd(".json"));
        Assert.Equal("b-a", "a-a".ReplaceFirst("a", "b"));
        Assert.Equal("abc", "abc".GetFirst(10));
        Assert.Equal("ab", " a\u2003b\n".RemoveWhitespace());
        Assert.Equal("--no_value--", StringMethods.GetReadableString((int?)null));
        Assert.Equal("--no_stack_trace--", new Exception().GetReadableStacktrace());
        Assert.Null("".AsNullableDouble());
    }
}
