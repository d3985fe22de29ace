namespace Orvane.Commons;

/// <summary>A result code or success flag together with its payload.</summary>
public sealed class ResultValue<R, V>(R result, V value)
{
    public R Result { get; } = result;
    public V Value { get; } = value;
}
