using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Commons;

public class ValueTextTests
{
    private enum Colour { Red = 3 }
    private enum Tiny : byte { One = 1 }

    public sealed class Point : IJSONParseable<Point>
    {
        public int X;

        public JsonNode Parse() => new JsonObject { ["a"] = X };

        public Point FillWithParsedData(string jsonData)
        {
            X = JsonNode.Parse(jsonData)["a"].AsInt;
            return this;
        }
    }

    public static TheoryData<object, string> StoredTexts => new()
    {
        { "a\"b\n\0", "a\"b\n\0" },
        { "", "" },
        { -5, "-5" },
        { 7u, "7" },
        { -5L, "-5" },
        { true, "True" },
        { 0.1f, "0.1" },
        { 100f, "100" },
        { -2.25f, "-2.25" },
        { 0.0001f, "0.0001" },
        { 0.00001f, "1E-05" },
        { 1e7f, "1E+07" },
        { float.MaxValue, "3.402823E+38" },
        { 1 / 3f, "0.3333333" },
        { -0f, "0" },
        { float.NaN, "NaN" },
        { float.NegativeInfinity, "-Infinity" },
        { 0.1, "0.1" },
        { -0d, "0" },
        { 1 / 3d, "0.333333333333333" },
        { Colour.Red, "3" },
        { (Colour)99, "99" },
        { new DateTime(1, 1, 2), "864000000000" },
    };

    [Theory]
    [MemberData(nameof(StoredTexts))]
    public void Values_are_stored_in_one_form_and_read_back(object value, string text)
    {
        var write = typeof(GenericParser).GetMethod(nameof(GenericParser.GetStringFromValue))!.MakeGenericMethod(value.GetType());
        var read = typeof(GenericParser).GetMethod(nameof(GenericParser.GetValueFromString))!.MakeGenericMethod(value.GetType());

        Assert.Equal(text, write.Invoke(new GenericParser(), [value]));
        var back = read.Invoke(new GenericParser(), [text]);
        Assert.Equal(text, write.Invoke(new GenericParser(), [back]));
    }

    [Theory]
    [InlineData("0.5", 0.5f)]
    [InlineData("0,5", 0.5f)]
    [InlineData("1,234", 1.234f)]
    [InlineData(" 5E-01 ", 0.5f)]
    [InlineData("1\u00a0234,5", 1234.5f)]
    [InlineData("1 234,5", 1234.5f)]
    [InlineData("(2)", -2f)]
    [InlineData("Infinity", float.PositiveInfinity)]
    public void Numbers_are_read_as_older_versions_wrote_them(string text, float value)
    {
        Assert.Equal(value, new GenericParser().GetValueFromString<float>(text));
        Assert.Equal((double)value, new GenericParser().GetValueFromString<double>(text), 1e-6);
    }

    public static TheoryData<Func<object>, Type> Refused => new()
    {
        { () => Read<float>("abc"), typeof(FormatException) },
        { () => Read<float>(""), typeof(FormatException) },
        { () => Read<float>("1E+60"), typeof(OverflowException) },
        { () => Read<double>("1E+999"), typeof(OverflowException) },
        { () => Read<bool>("1"), typeof(FormatException) },
        { () => Read<int>("7.0"), typeof(FormatException) },
        { () => Read<int>("1,000"), typeof(FormatException) },
        { () => Read<int>("2147483648"), typeof(OverflowException) },
        { () => Read<uint>("-1"), typeof(OverflowException) },
        { () => Read<int>(null), typeof(ArgumentNullException) },
        { () => Read<Colour>("Red"), typeof(FormatException) },
        { () => Read<DateTime>("-1"), typeof(ArgumentOutOfRangeException) },
        { () => Read<decimal>("1"), typeof(ParsingTypeFromStringException) },
        { () => new GenericParser().GetStringFromValue<decimal>(1m), typeof(ParsingTypeToStringException) },
        { () => new GenericParser().GetStringFromValue<int>("1"), typeof(InvalidCastException) },
        { () => new GenericParser().GetStringFromValue<Tiny>(Tiny.One), typeof(InvalidCastException) },
        { () => new GenericParser().GetStringFromValue<string>(null), typeof(ArgumentNullException) },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public void What_cannot_be_read_or_written_tells_why(Func<object> call, Type error) => Assert.IsType(error, Record.Exception(call));

    [Fact]
    public void Collections_are_stored_as_json_of_texts()
    {
        Check(new ListParser<int>(), [1, 2, 3], """["1","2","3"]""");
        Check(new ListParser<string>(), [], "[]");
        Check(new ListParser<string>(), ["a", "b\"c", "é\u0001"], "[\"a\",\"b\\\"c\",\"é\\u0001\"]");
        Check(new ListParser<float>(), [0.1f, 1e7f], """["0.1","1E+07"]""");
        Check(new DictionaryParser<int, int>(), new() { [1] = 10, [2] = 20 }, """{"1":"10","2":"20"}""");
        Check(new DictionaryParser<string, bool>(), new() { ["a"] = true }, """{"a":"True"}""");
        Assert.Equal("""["{\"a\":1}"]""", new ListParser<Point>().ToParsedString([new Point { X = 1 }]));
        Assert.Equal(1, new ListParser<Point>().Parse("""["{\"a\":1}"]""")[0].X);
        Assert.Equal([1, 2], new ListParser<int>().Parse("[1,\" 2 \"]"));

        static void Check<T>(IParser<T> parser, T value, string text)
        {
            Assert.Equal(text, parser.ToParsedString(value));
            Assert.Equal(value, parser.Parse(text));
        }
    }

    [Fact]
    public void Single_values_are_stored_bare()
    {
        Assert.Equal("5", new JsonWithGenericParser<int>().ToParsedString(5));
        Assert.Throws<FormatException>(() => new JsonWithGenericParser<int>().Parse("\"5\""));
        Assert.Equal("""{"x":1}""", new JsonWithGenericParser<JsonNode>().ToParsedString(JsonNode.Parse("""{ "x": 1 }""")));
        Assert.Throws<ParsingTypeToStringException>(() => new JsonWithGenericParser<JsonObject>().ToParsedString([]));
    }

    [Fact]
    public void Damaged_collections_are_refused_whole()
    {
        Assert.Throws<FormatException>(() => new ListParser<int>().Parse("""["1","x"]"""));
        Assert.Throws<InvalidCastException>(() => new ListParser<int>().Parse("{}"));
        Assert.Throws<InvalidCastException>(() => new DictionaryParser<int, int>().Parse("5"));
        Assert.Throws<ArgumentException>(() => new DictionaryParser<int, int>().Parse("""{"1":"10","01":"20"}"""));
    }

    private static object Read<T>(string? text) => new GenericParser().GetValueFromString<T>(text)!;
}
