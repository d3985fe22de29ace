/*
 * Checks that JSON is parsed and written back unchanged, that broken text is refused with a useful
 * message, and that typed reads are lenient. JsonNode leaves a tree as it is when something
 * missing is read, whereas LegacyJsonNode adds it.
 */
using Orvane.Engine.Json;

namespace Orvane.Engine.Tests.Json;

public class JsonNodeTests
{
    /// <summary>
    /// Numbers keep their spelling, such as the last zero in 0.10, so they cannot be written from a
    /// parsed value.
    /// </summary>
    [Theory]
    [InlineData("""{"b":1,"a":[true,null,"x"],"c":{}}""")]
    [InlineData("""["1E+07",0.10,-2e-3,"\"\\\n\r\t\b\f\u0001é😀"]""")]
    [InlineData("5")]
    public void A_tree_is_written_as_it_was_read(string text) => Assert.Equal(text, JsonNode.Parse(text).ToString());

    /// <summary>
    /// Lines and columns count from 1: in the first text the closing brace is the eighth character.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,}""", "line 1, column 8")]
    [InlineData("{\n \"a\" 1}", "line 2, column 6")]
    [InlineData("[1 2]", "',' or ']'")]
    [InlineData("\"open", "'\"'")]
    [InlineData("", "a value")]
    [InlineData("{} x", "the end of the text")]
    [InlineData("nul", "a value")]
    public void A_broken_text_names_the_place(string text, string expected) =>
        Assert.Contains(expected, Assert.Throws<FormatException>(() => JsonNode.Parse(text)).Message);

    [Fact]
    public void Deep_nesting_is_refused_before_the_stack_ends() =>
        Assert.Throws<FormatException>(() => JsonNode.Parse(new string('[', 1_000_000)));

    [Fact]
    public void Typed_reads_take_numbers_in_quotes_and_nothing_for_what_is_missing()
    {
        var node = JsonNode.Parse("""{"quoted":"3","number":3,"large":9007199254740993,"off":0,"word":"yes"}""");

        Assert.Equal((3, 3, 0), (node["quoted"].AsInt, node["number"].AsInt, node["none"]["deeper"].AsInt));
        // This is 2^53 + 1, which a double cannot hold, so a detour through one would change it.
        Assert.Equal(9007199254740993, node["large"].AsLong);
        Assert.Equal((false, true, false), (node["off"].AsBool, node["word"].AsBool, node["none"].AsBool));
        Assert.False(node.Has("none"));
    }

    [Fact]
    public void The_older_form_prints_scalars_in_quotes_and_adds_what_is_read()
    {
        var node = LegacyJsonNode.Parse("""{"a":5,"list":[1,true]}""");

        Assert.True(LegacyJsonNode.IsMissing(node["new"]));
        // Reading the number stores the default, which is why "new":"0" is in the output below.
        // The assignment after it creates both levels of its path.
        Assert.Equal(0, node["new"].AsInt);
        node["deep"]["er"].AsBool = true;

        Assert.Equal("""{"a":"5", "list":["1", "true"], "new":"0", "deep":{"er":"true"}}""", node.ToString());
    }
}
