using CsCheck;

namespace Orvane.Tests;

/// <summary>Checks what must hold for anything that a generator makes.</summary>
public static class Examples
{
    private static readonly bool IsSearch = new[] { "CsCheck_Seed", "CsCheck_Iter", "CsCheck_Time" }.Any(name => Environment.GetEnvironmentVariable(name) != null);

    /// <summary>
    /// Takes the same examples in every run. With CsCheck_Iter or CsCheck_Time in the environment it searches among new ones instead,
    /// and with CsCheck_Seed it begins at the one that a failure has named.
    /// </summary>
    public static void HoldsFor<T>(this Gen<T> generator, int count, Action<T> check)
    {
        if (IsSearch)
        {
            generator.Sample(check);
            return;
        }
        // A seed of CsCheck fixes only the first example of a run, so each gets a run of its own.
        var seeds = new PCG(1, 1);
        var runs = Enumerable.Range(0, count).Select(_ => new PCG(1, seeds.Next64()).ToString()).ToList();
        Parallel.ForEach(runs, seed => generator.Sample(check, seed: seed, iter: 1, threads: 1));
    }
}
