using System.Diagnostics;

namespace Orvane.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-preferences-{Guid.NewGuid():N}");

    private string Database => Path.Combine(folder, "preferences.db");

    public void Dispose() => Files.DeleteFolder(folder);

    [Fact]
    public void Every_kind_and_character_comes_back_in_the_next_run()
    {
        const string odd = "a\0b\u0001 é 😀 \"'; DROP TABLE entries; --";
        using (var store = new PreferenceStore(Database))
        {
            store.Set(odd, odd);
            store.Set("int", int.MinValue);
            store.Set("float", 0.1f);
            store.Set("half a letter", "\uD83D!");
            store.Set("gone", "x");
            store.EndFrame(0);
            store.Remove("gone");
            Assert.Null(store.Find("gone"));
        }

        using var next = new PreferenceStore(Database);
        Assert.Equal([odd, int.MinValue, 0.1f, "\uD83D!", null], [next.Find(odd), next.Find("int"), next.Find("float"), next.Find("half a letter"), next.Find("gone")]);
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Database));
    }

    [Fact]
    public void A_damaged_database_is_kept_aside_and_begun_anew()
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Database, new string('?', 3000));
        using (var store = new PreferenceStore(Database)) store.Set("key", "new");
        using var next = new PreferenceStore(Database);
        Assert.Equal("new", next.Find("key"));
        Assert.Equal(3000, new FileInfo(Database + ".damaged").Length);
    }

    [Theory]
    [InlineData(5000)]
    [InlineData(0)]
    public void A_database_that_is_cut_gives_way_to_its_last_good_copy(int length)
    {
        using (var store = new PreferenceStore(Database)) store.Set("record", new string('x', 20_000));
        File.WriteAllBytes(Database, File.ReadAllBytes(Database)[..length]);

        using var next = new PreferenceStore(Database);
        Assert.Equal(new string('x', 20_000), next.Find("record"));
    }

    [Fact]
    public void Another_kind_reads_as_the_default_and_no_number_is_refused()
    {
        using var host = new HeadlessHost();
        Preferences.SetText("key", "5");
        Assert.Equal((7, 0.5f, "5"), (Preferences.GetInt("key", 7), Preferences.GetFloat("key", 0.5f), Preferences.GetText("key")));
        Assert.Throws<ArgumentException>(() => Preferences.SetFloat("key", float.NaN));
    }

    [Fact]
    public void What_was_chosen_last_in_one_program_holds_in_all()
    {
        using var host = new HeadlessHost();
        Preferences.SetChoice("Theme", "dark");
        var first = Preferences.Store;
        Preferences.Store = new PreferenceStore(file: null);
        Assert.Equal("dark", Preferences.GetChoice("Theme"));
        Preferences.SetChoice("Theme", "");
        Assert.Equal("", Preferences.GetChoice("Theme"));
        Preferences.Store = first;
        Assert.Equal("", Preferences.GetChoice("Theme"));
    }

    [Fact]
    public void Nothing_in_between_is_left_by_a_hundred_kills()
    {
        // Each frame of a writer sets all its keys to one number: after a kill they still agree, and none has gone back
        // behind the last frame that the writer had reported as written.
        Directory.CreateDirectory(folder);
        Parallel.For(0, 10, series =>
        {
            var database = Path.Combine(folder, $"{series}", "preferences.db");
            var start = new ProcessStartInfo(Environment.ProcessPath!)
            {
                RedirectStandardOutput = true,
                ArgumentList = { PreferencesWriter.Argument, database },
                // What a killed process leaves behind goes with the folder of the test.
                Environment = { ["TMPDIR"] = folder },
            };
            for (var kill = 0; kill < 10; kill++)
            {
                var latest = 0;
                using (var writer = Process.Start(start)!)
                {
                    for (var frames = 0; frames <= (series + kill) % 7; frames++) latest = int.Parse(writer.StandardOutput.ReadLine()!);
                    writer.Kill();
                    while (writer.StandardOutput.ReadLine() is { } line)
                        if (int.TryParse(line, out var ended)) latest = Math.Max(latest, ended);
                    writer.WaitForExit();
                }

                using var store = new PreferenceStore(database);
                var numbers = PreferencesWriter.Keys.Select(key => int.Parse(((string)store.Find(key)!).TrimEnd())).Distinct().ToArray();
                Assert.True(numbers is [var number] && number >= latest, $"Kill {kill}: {string.Join(", ", numbers)} after {latest}.");
            }
        });
    }
}
