/*
 * Leaves both directions to GenericParserWithJson and adds no quotes or wrapper, so a plain text
 * is stored exactly as it is.
 */
namespace Orvane.Commons;

/// <summary>One value, stored as its bare text.</summary>
public class JsonWithGenericParser<T> : IParser<T>
{
    private readonly GenericParserWithJson _genericParserWithJson = new();

    public virtual string ToParsedString(T value) => _genericParserWithJson.GetStringFromValue<T>(value);

    public virtual T Parse(string? textValue) => _genericParserWithJson.GetValueFromString<T>(textValue);
}
