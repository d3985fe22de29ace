namespace Orvane.Configuration;

/// <summary>
/// The subtractive generator that has spread players over experiments from the first day on. It is written out
/// because no library promises to keep its numbers, and other numbers would move every player to another variant.
/// </summary>
internal sealed class SubtractiveRandom
{
    private const int Big = int.MaxValue;
    private const int Seed = 161803398;
    private const int Length = 55;

    // The double next to 1 / Big. Multiplying gives other last digits than dividing.
    private const double ToUnit = 4.656612875245797e-10;

    private readonly int[] state = new int[Length + 1];
    private int first;
    private int second = 21;

    public SubtractiveRandom(int seed)
    {
        var current = Seed - (seed == int.MinValue ? Big : Math.Abs(seed));
        var next = 1;
        state[Length] = current;
        for (var i = 1; i < Length; i++)
        {
            var place = 21 * i % Length;
            state[place] = next;
            next = current - next;
            if (next < 0) next += Big;
            current = state[place];
        }

        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i <= Length; i++)
            {
                state[i] -= state[1 + (i + 30) % Length];
                if (state[i] < 0) state[i] += Big;
            }
        }
    }

    /// <summary>A whole number below the limit; 0 for a limit of 0.</summary>
    public int Next(int limit)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(limit);
        return (int)(Sample() * ToUnit * limit);
    }

    internal int Sample()
    {
        first = first % Length + 1;
        second = second % Length + 1;
        var sample = state[first] - state[second];
        if (sample == Big) sample--;
        if (sample < 0) sample += Big;
        return state[first] = sample;
    }
}
