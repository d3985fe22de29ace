namespace Orvane.Commons;

/// <summary>An answer that can say why it is what it is, mostly a yes or no with a reason for the log.</summary>
public sealed class ValueWithReason<T>(T value, string? reason)
{
    public ValueWithReason(T value) : this(value, "")
    {
    }

    public T Value { get; } = value;
    public string? Reason { get; } = reason;
    public bool HasReason => !string.IsNullOrEmpty(Reason);
}
