using System.Security.Cryptography;

namespace Orvane.Engine;

/// <summary>
/// A generator of random numbers. One with a seed gives the same numbers in every version of the program; pictures and
/// experiments that were drawn from a seed rely on it.
/// </summary>
public sealed class Chance
{
    private readonly Lock gate = new();
    private ulong state;

    public Chance() : this(BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(8))) { }

    public Chance(ulong seed) => state = seed;

    /// <summary>The one that everybody may use, from any thread.</summary>
    public static Chance Shared { get; } = new();

    /// <summary>Goes on as a new one with this seed would.</summary>
    public void Reseed(ulong seed)
    {
        lock (gate) state = seed;
    }

    /// <summary>The next 64 bits.</summary>
    public ulong Next()
    {
        // SplitMix64
        ulong z;
        lock (gate) z = state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>A whole number from the lowest one up to, but without, the end; the lowest one when there is no room between.</summary>
    public int Range(int lowest, int end)
    {
        if (end <= lowest) return lowest;

        var span = (ulong)((long)end - lowest);
        return (int)(lowest + (long)Math.BigMul(Next(), span, out _));
    }

    /// <summary>A number from the lowest to the highest, both included.</summary>
    public float Range(float lowest, float highest) =>
        highest <= lowest ? lowest : Math.Clamp(lowest + (highest - lowest) * Unit(), lowest, highest);

    /// <summary>A number from 0 to 1, both included.</summary>
    public float Unit() => (Next() >> 40) / (float)((1 << 24) - 1);

    public bool IsHeads() => Next() >> 63 != 0;

    public T Of<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
