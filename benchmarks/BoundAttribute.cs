namespace Orvane.Benchmarks;

/// <summary>What the benchmark may take, such as "1.0 ms" or "50 ns": printed beside what it takes.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BoundAttribute(string bound) : Attribute
{
    public string Bound { get; } = bound;
}
