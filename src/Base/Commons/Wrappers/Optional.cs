using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

/// <summary>A value that may be absent, where absence is an ordinary answer and no error.</summary>
public sealed class Optional<T>
{
    private readonly T? _value;

    public Optional()
    {
    }

    /// <summary>A null reference makes an empty optional; a value type always makes a filled one.</summary>
    public Optional(T? value)
    {
        _value = value;
        HasValue = value is not null;
    }

    public bool HasValue { get; }

    public bool TryGetValue([MaybeNullWhen(false)] out T value)
    {
        value = _value;
        return HasValue;
    }

    public void TryGetValue(out T value, T defaultValue) => value = GetValueOrDefault(defaultValue);

    public T? GetValueOrDefault() => _value;

    public T GetValueOrDefault(T defaultValue) => HasValue ? _value! : defaultValue;

    public override string ToString() => HasValue ? _value!.ToString() ?? "" : "No value";
}
