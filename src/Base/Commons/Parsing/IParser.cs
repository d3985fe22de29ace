namespace Orvane.Commons;

/// <summary>Turns a value into the text that is stored for it, and back.</summary>
public interface IParser<T>
{
    string ToParsedString(T value);
    T Parse(string? textValue);
}
