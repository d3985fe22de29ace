using Orvane.Engine;

namespace Orvane.Game.Tests.Bootstrap;

/// <summary>What older versions have left on players' devices.</summary>
public class OldPreferencesTests
{
    private enum Place { A, AB, ABC, XAB }

    [Fact]
    public void Times_of_arts_are_read_as_they_were_written()
    {
        using var game = new TestGame();
        const string Stored = "a1--637134336000000000||b7--637593570000000000";
        Preferences.SetText("LAST_OPENED_ART_TIMES", Stored);
        var times = new Deprecated_PrefsDictionary<DateTime>("LAST_OPENED_ART_TIMES");
        Assert.Equal([new DateTime(2020, 1, 1), new DateTime(2021, 6, 15, 12, 30, 0)], times.Value.Values);
        times.SaveData();
        Assert.Equal(Stored, times.stringValueInPrefs);

        times.stringValueInPrefs = Stored + "||";
        Assert.Throws<FormatException>(times.LoadData);
        times.stringValueInPrefs = "";
        times.LoadData();
        Assert.Empty(times.Value);
    }

    [Fact]
    public void Separators_at_the_end_go()
    {
        Assert.Equal("a--b", new Deprecated_DictionaryParser<string>("--", "||").ToParsedString(new() { ["a"] = "b|" }));
        var list = new Deprecated_ListParser<string>("||");
        Assert.Equal("a|", list.ToParsedString(["a|"]));
        Assert.Equal(["a", ""], list.Parse("a||"));
        Assert.Empty(list.Parse(list.ToParsedString([""])));
    }

    [Theory]
    [InlineData("""[{"k":"a","v":"1"},{"k":"b","v":"2"}]""", 2)]
    [InlineData("""[{"k":"a","v":"1"},{"v":"2"}]""", 0)]
    [InlineData("""[{"k":"a","v":"1"},{"k":"a","v":"2"}]""", 0)]
    [InlineData("""[{"k":"a","v":"one"}]""", 0)]
    [InlineData("text", 0)]
    public void What_cannot_be_read_counts_as_empty(string stored, int count)
    {
        using var game = new TestGame();
        Preferences.SetText("numbers", stored);
        var numbers = new Deprecated_OldPrefsDictionary<int>("numbers");
        Assert.Equal(count, numbers.Count);

        numbers["z"] = 5;
        Assert.Equal(5, new Deprecated_OldPrefsDictionary<int>("numbers")["z"]);
        var list = new Deprecated_OldPrefsGenericList<int>("list", ';') { 3, 4 };
        list.Remove(3);
        Assert.Equal([4], new Deprecated_OldPrefsGenericList<int>("list", ';'));
    }

    [Fact]
    public void Names_that_hold_each_other_make_a_tree()
    {
        Assert.Equal(["A", "AB"], Place.ABC.GetParentsAsStrings());
        Assert.Equal(["AB", "ABC", "XAB"], Place.A.GetChildrensAsStrings());
        Assert.Equal(Place.AB, Place.ABC.GetParent<Place>());
        Assert.False(Place.A.IsChildOf(Place.A));
        Assert.True(Place.AB.IsParentOf(Place.XAB));
    }
}
