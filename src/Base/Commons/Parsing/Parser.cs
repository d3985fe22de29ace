/*
 * Leaves both directions to GenericParser, which throws for types it does not support, JSON
 * records included.
 */
namespace Orvane.Commons;

/// <summary>The parser of plain values.</summary>
public class Parser<T> : IParser<T>
{
    private readonly GenericParser _genericParser = new();

    public string ToParsedString(T value) => _genericParser.GetStringFromValue<T>(value);

    public T Parse(string? textValue) => _genericParser.GetValueFromString<T>(textValue);
}
