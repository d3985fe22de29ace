namespace Orvane.Commons;

/// <summary>
/// The news that something has happened, for code that awaits it (<see cref="IOrvaneAsync.WaitFor(AsyncTrigger)"/>).
/// It remembers that it fired: who comes later does not wait.
/// </summary>
public class AsyncTrigger
{
    private OrvaneEventSource Triggered { get; } = new();

    public bool WasTriggered { get; private set; }

    public void Invoke()
    {
        WasTriggered = true;
        Triggered.Invoke();
    }

    public void Register(EventSink sink) => Triggered.Join(sink);
}

/// <summary>An <see cref="AsyncTrigger"/> that carries the value of its latest invocation.</summary>
public class AsyncTrigger<T>
{
    private OrvaneEventSource<T> Triggered { get; } = new();

    public bool WasTriggered { get; private set; }

    /// <summary>The default value until the trigger has fired.</summary>
    public T Value { get; private set; } = default!;

    public void Invoke(T value)
    {
        Value = value;
        WasTriggered = true;
        Triggered.Invoke(value);
    }

    public void Register(EventSink<T> sink) => Triggered.Join(sink);
}

/// <summary>An <see cref="AsyncTrigger"/> that carries the two values of its latest invocation.</summary>
public class AsyncTrigger<T1, T2>
{
    private OrvaneEventSource<T1, T2> Triggered { get; } = new();

    public bool WasTriggered { get; private set; }
    public T1 Value1 { get; private set; } = default!;
    public T2 Value2 { get; private set; } = default!;

    public void Invoke(T1 value1, T2 value2)
    {
        Value1 = value1;
        Value2 = value2;
        WasTriggered = true;
        Triggered.Invoke(value1, value2);
    }

    public void Register(EventSink<T1, T2> sink) => Triggered.Join(sink);
}
