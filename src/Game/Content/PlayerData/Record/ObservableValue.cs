using Orvane.Engine.Json;

namespace Orvane.Content;

public interface IObservableForChange
{
    OrvaneEventSource OnChanged { get; set; }
}

public interface IJsonSerializable
{
    JsonNode SerializeToJson();
}

/// <summary>A value that knows its default, so that a document can leave it out.</summary>
public class VariableWithDefault<T>(T defaultValue)
{
    protected T value = defaultValue;

    public virtual T Value { get => value; set => this.value = value; }

    public T DefaultValue { get; } = defaultValue;

    public bool HasDefaultValue => AreEqual(value, DefaultValue);

    public static implicit operator T(VariableWithDefault<T> variable) => variable.value;

    public static bool operator ==(VariableWithDefault<T>? a, VariableWithDefault<T>? b) =>
        a is null || b is null ? ReferenceEquals(a, b) : AreEqual(a.value, b.value);

    public static bool operator !=(VariableWithDefault<T>? a, VariableWithDefault<T>? b) => !(a == b);

    public override bool Equals(object? other) => other is VariableWithDefault<T> variable && this == variable;

    public override int GetHashCode() => value?.GetHashCode() ?? 0;

    protected static bool AreEqual(T a, T b) => EqualityComparer<T>.Default.Equals(a, b);
}

/// <summary>A value of the record that tells when it becomes another one.</summary>
public class ObservableValue<T> : VariableWithDefault<T>, IObservableForChange
{
    public ObservableValue(T value, T defaultValue) : base(defaultValue) => this.value = value;

    public OrvaneEventSource OnChanged { get; set; } = new();

    public override T Value
    {
        get => value;
        set
        {
            if (AreEqual(this.value, value)) return;

            this.value = value;
            OnChanged.Invoke();
        }
    }
}
