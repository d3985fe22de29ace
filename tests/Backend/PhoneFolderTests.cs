/*
 * Checks which folder PhoneFolder.In takes when it is given a path: the folder itself, or one
 * inside it when foreign files are already there. One test fills the folder in various ways and
 * asks twice, and the other lets four threads ask at the same moment.
 */
using Orvane.Engine;

namespace Orvane.Backend.Tests;

public sealed class PhoneFolderTests : IDisposable
{
    /// <summary>
    /// The path is only thought up and not created, since the first row is about a folder that does
    /// not exist yet.
    /// </summary>
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-named-{Guid.NewGuid():N}");

    public void Dispose() => Files.DeleteFolder(folder);

    /// <summary>
    /// The first value is the folder expected below the named one, where "" means the named folder
    /// itself. A lone photo leads to "Orvane", and where that name is taken by the program, to
    /// "Orvane data".
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("", "troubles.json")] // for a first start
    [InlineData("", "jigsaw/running", "photo.jpg")] // killed at its first start
    [InlineData("", "coloring/preferences.db", "Content/old.txt")]
    [InlineData("", "keys.json=GIFT_ADD_KEY", "backend.db")] // a backend alone
    [InlineData("Orvane", "photo.jpg")]
    [InlineData("Orvane", "coloring/apple.jpg", "device", "keys.json=WEATHER_KEY", "backend.db", "Content/old.txt")]
    [InlineData("Orvane data", "Orvane/assets/Terms.csv")] // the program, on a stick
    [InlineData("Orvane data", "Orvane")]
    public void A_named_folder_is_taken_as_it_is_only_when_it_is_new_or_ours(string expected, params string[] files)
    {
        // An entry may carry a key name after "=": "keys.json=WEATHER_KEY" writes keys.json with a
        // property WEATHER_KEY. Without "=", the first and the last part are the same, so the path
        // serves as the property name too.
        foreach (var file in files)
            Files.Write(Path.Combine(folder, file.Split('=')[0]), $$"""{ "{{file.Split('=')[^1]}}": "0123456789abcdef0123456789abcdef" }""");

        var taken = PhoneFolder.In(folder);
        Assert.Equal(Path.Combine(folder, expected), taken);

        // What others put there or take away later changes nothing.
        Files.Write(Path.Combine(folder, "later.txt"), "");
        foreach (var file in files) File.Delete(Path.Combine(folder, file.Split('=')[0]));
        Assert.Equal(taken, PhoneFolder.In(folder));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Games_that_start_in_the_same_moment_come_to_the_same_folder(bool isForeign)
    {
        // A race seldom shows in a single try, so there are 50 rounds, each with a folder of its
        // own.
        for (var round = 0; round < 50; round++)
        {
            var named = Path.Combine(folder, $"{round}");
            if (isForeign) Files.Write(Path.Combine(named, "photo.jpg"), "");
            using var start = new Barrier(4);
            var taken = new string[start.ParticipantCount];
            var games = Enumerable.Range(0, taken.Length).Select(game => new Thread(() =>
            {
                // The barrier holds each thread until all four have come, so that they call In as
                // closely together as possible.
                start.SignalAndWait();
                taken[game] = PhoneFolder.In(named);
                // Each game writes at once, so a slower one may already find notes in the folder
                // and still has to choose the same one.
                File.WriteAllText(Path.Combine(taken[game], $"note{game}"), "");
            })).ToList();
            games.ForEach(game => game.Start());
            games.ForEach(game => game.Join());

            Assert.Single(taken.Distinct());
        }
    }
}
