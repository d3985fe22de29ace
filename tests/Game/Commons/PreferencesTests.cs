/*
 * Covers what the game keeps in device preferences: raw texts, single values, lists, and entries
 * that older versions stored with another type. The constructor registers the persistence services
 * that the Prefs classes use, and the tests then compare two views, the value object and the
 * stored text. Keeping both in view shows when something is written, and what becomes of an entry
 * that can't be read.
 */
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public sealed class PreferencesTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly DevicePrefsPersistence persistence = new();

    public PreferencesTests()
    {
        // Initialize comes before the registrations. Orl is static and outlives the test, so
        // Dispose initializes it again while the host still exists.
        Orl.Initialize();
        Orl.AddInterface<IPersistence>(persistence);
        Orl.AddInterface<ILegacyPersistence>(new DevicePrefsLegacyPersistence());
    }

    public void Dispose()
    {
        Orl.Initialize();
        host.Dispose();
    }

    [Fact]
    public void Numbers_of_older_versions_read_as_texts()
    {
        Preferences.SetFloat("float", 1.5f);
        Preferences.SetInt("int", -3);
        Preferences.SetInt("zero", 0);
        persistence.Save("empty", "");

        Assert.Equal("1.5", persistence.Read("float", null));
        Assert.Equal("-3", persistence.Read("int", null));
        // A stored number 0 reads as empty text, unlike -3, which reads as "-3".
        Assert.Equal("", persistence.Read("zero", null));
        // With a fallback given, a typed number yields the fallback and not its own text. A stored
        // empty text, in contrast, wins over the fallback.
        Assert.Equal("other", persistence.Read("int", "other"));
        Assert.Equal("other", persistence.Read("absent", "other"));
        Assert.Equal("", persistence.Read("empty", "other"));
        Assert.True(persistence.Has("int"));
    }

    [Fact]
    public void A_value_is_written_at_each_set()
    {
        var level = new PrefsValue<int>("level", 3);
        Assert.Equal(3, level.Value);
        // Reading the default doesn't write it.
        Assert.False(level.HasData);

        level.Value = 5;
        Assert.Equal("5", Preferences.GetText("level"));
        // Clear returns the old value and writes the default, so the key still exists afterwards.
        Assert.Equal(5, level.Clear());
        Assert.True(level.HasData);
        Assert.Equal("3", Preferences.GetText("level"));

        host.ExpectError("You should never call this method");
        // Values are stored when set, so an explicit Save logs an error, yet it still answers
        // true.
        Assert.True(level.Save());
    }

    [Fact]
    public void Collections_are_written_when_told()
    {
        persistence.Save("seen", """["a"]""");
        var seen = new PrefsList<string>("seen", preload: false);
        seen.Value.Add("b");
        // Changing the list touches memory alone; the store follows at Save.
        Assert.Equal("""["a"]""", Preferences.GetText("seen"));
        seen.Save();
        Assert.Equal("""["a","b"]""", Preferences.GetText("seen"));

        // Saving before anything was read must not empty the store.
        new PrefsList<string>("seen", preload: false).Save();
        Assert.Equal("""["a","b"]""", Preferences.GetText("seen"));

        Assert.Equal(["a", "b"], seen.Clear());
        // Clear gives up its list, so a list that a caller received isn't the one in use later.
        Assert.NotSame(seen.Clear(), seen.Clear());
        Assert.Equal("[]", Preferences.GetText("seen"));
    }

    [Fact]
    public void An_unreadable_value_is_kept_aside_and_counts_as_absent()
    {
        persistence.Save("count", "many");
        var count = new PrefsValue<int>("count", 0);
        Assert.Equal(0, count.Value);

        count.Value = 1;
        // The old text has to survive the new value, so it is found under the key with ".damaged"
        // appended.
        Assert.Equal("many", Preferences.GetText("count.damaged"));
    }

    [Fact]
    public void Typed_entries_of_older_versions_are_taken_over()
    {
        Preferences.SetInt("number", 7);
        Preferences.SetInt("flag", 1);
        Preferences.SetText("date", "05/03/2025 14:07:09");
        persistence.Save("bad", "x");

        Assert.Equal(7, new PrefsLegacyValue<int>("number", 0).Value);
        // A number entry can still be read as a number after being taken over, whereas the flag
        // and the date are rewritten as text.
        Assert.Equal(7, Preferences.GetInt("number"));
        Assert.True(new PrefsLegacyValue<bool>("flag", false).Value);
        Assert.Equal("True", Preferences.GetText("flag"));

        // The old text is day first: 05/03 is the fifth of March. It is stored anew as ticks.
        var date = new DateTime(2025, 3, 5, 14, 7, 9);
        Assert.Equal(date, new PrefsLegacyValue<DateTime>("date", DateTimeMethods.OldDate).Value);
        Assert.Equal(date.Ticks.ToString(), Preferences.GetText("date"));

        Assert.Equal(0, new PrefsLegacyValue<int>("bad", 0).Value);
        Assert.Equal(("0", "x", false), (Preferences.GetText("bad"), Preferences.GetText("bad.damaged"), Preferences.Has("date.damaged")));

        // The read above replaced the entry with "0", so the unreadable text is put back. An
        // unsupported type is refused in the constructor, before Value is asked for.
        persistence.Save("bad", "x");
        host.ExpectError("PrefsLegacyValue. Incorrect argument in prefs: Int64");
        Assert.Throws<ArgumentException>(() => new PrefsLegacyValue<long>("bad", 0));
    }
}
