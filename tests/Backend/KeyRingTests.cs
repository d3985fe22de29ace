/*
 * Checks that the keys a KeyRing gives by name last beyond the ring itself. The tests build
 * several rings over one file, at once or one after another, spoil or remove the file in between,
 * and compare what the indexer gives. xUnit makes a new instance for each case, so each gets a
 * temporary folder of its own, which Dispose removes with all that the rings left in it.
 */
using Orvane.Engine;

namespace Orvane.Backend.Tests;

public sealed class KeyRingTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("orvane-keys-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Games_that_start_together_make_the_same_keys()
    {
        // The "data" folder does not exist yet, so the rings have to make it as well while they
        // compete.
        var file = Path.Combine(folder, "data", "keys.json");
        var names = Enumerable.Range(0, 5).Select(i => $"KEY_{i}").ToArray();

        // Each ring joins its five keys into one string, so the set holds a single entry only if
        // all four rings agree.
        var keys = Enumerable.Range(0, 4).AsParallel().WithDegreeOfParallelism(4)
            .Select(_ => string.Join(" ", ReadAll(new KeyRing(file), names)))
            .ToHashSet();

        Assert.Single(keys);
        // Five different parts show that each name has a key of its own.
        Assert.Equal(names.Length, keys.Single().Split(' ').Distinct().Count());
    }

    [Fact]
    public void Only_the_owner_can_read_the_keys()
    {
        if (OperatingSystem.IsWindows()) return;
        var file = Path.Combine(folder, "keys.json");

        _ = new KeyRing(file)["ANY"];

        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void Damaged_keys_are_kept_aside_and_made_anew()
    {
        var file = Path.Combine(folder, "keys.json");
        File.WriteAllText(file, "{{");
        // The left ring meets the damage and makes a key, and the right one, built after it, has
        // to find that same key.
        Assert.Equal(new KeyRing(file)["ANY"], new KeyRing(file)["ANY"]);
        Assert.Equal("{{", File.ReadAllText(file + ".damaged"));
    }

    [Theory]
    [InlineData("Dear Ida")]
    [InlineData("{}")]
    [InlineData("{ \"name\": \"ida\", \"HOME\": null, \"digest\": \"0123456789abcdef0123456789abcdef\" }")]
    public void A_named_file_that_holds_no_keys_is_left_alone(string text)
    {
        var file = Path.Combine(folder, "letter.txt");
        File.WriteAllText(file, text);

        Assert.Throws<HostException>(() => new KeyRing(file, isNamed: true)["ANY"]);
        // Exactly one file may be in the folder, so the refusal has left neither a damaged copy
        // nor new keys beside the letter.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(folder))));
    }

    [Fact]
    public void A_named_file_gives_the_keys_of_the_ring_that_made_it()
    {
        var file = Path.Combine(folder, "keys.json");
        Assert.Equal(new KeyRing(file)["ANY"], new KeyRing(file, isNamed: true)["ANY"]);
    }

    [Theory]
    [InlineData("{{")]
    [InlineData("")]
    [InlineData(null)]
    [InlineData("{}")]
    [InlineData("{ \"name\": \"ida\" }")]
    public void Keys_that_were_complete_come_back_when_their_file_is_damaged_or_replaced_or_gone(string? remains)
    {
        var file = Path.Combine(folder, "keys.json");
        string[] names = ["FIRST", "SECOND"];
        // ReadAll is lazy, so ToList is what reads the keys now, before the file is spoilt.
        var keys = ReadAll(new KeyRing(file), names).ToList();
        Assert.Equal(keys, ReadAll(new KeyRing(file), names));

        if (remains is null) File.Delete(file);
        else File.WriteAllText(file, remains);
        Assert.Equal(keys, ReadAll(new KeyRing(file), names));
        // The first ring after the loss restores the keys, and this second one shows that they
        // stay restored.
        Assert.Equal(keys, ReadAll(new KeyRing(file), names));
    }

    private static IEnumerable<string> ReadAll(KeyRing keys, string[] names) => names.Select(name => keys[name]);
}
