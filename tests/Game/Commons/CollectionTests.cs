/*
 * Fixes the observable behaviour of the collection helpers: ordered and multi-value dictionaries,
 * a look-ahead cursor, list operations, text joining, optional values and null checks. The tests
 * share no state; they build a small collection, call one helper and compare the result. Their
 * inputs sit mostly on edges, such as an index past the end, an empty source or a null.
 */
namespace Orvane.Game.Tests.Commons;

public class CollectionTests
{
    [Fact]
    public void An_ordered_dictionary_keeps_values_and_keys_side_by_side()
    {
        var arts = new OrderedDict<string, int> { { "a", 1 }, { "b", 1 } };
        Assert.Equal(["a", "b"], arts);
        Assert.Equal("b", arts[1]);

        // Positions refer to the list as it stands: "c" at 0 gives c, a, b, so 3 equals the count
        // and appends "d". GetRange then takes a start and a count.
        arts.Insert(0, "c", 3);
        arts.Insert(3, "d", 4);
        Assert.Equal(["a", "b"], arts.GetRange(1, 2));
        // This pair was not stored together ("a" came with 1, and 4 with "d"), yet "a" leaves the
        // key order while "d" stays.
        arts.Remove("a", 4);
        Assert.Equal(["c", "b", "d"], arts.ToList());
        Assert.False(arts.ContainsKey(4));
    }

    [Fact]
    public void A_multi_value_dictionary_holds_no_empty_list()
    {
        var values = new MultiValueDictionary<string, int> { { "k", 1 }, { "k", 1 } };
        Assert.True(values.Remove("k", 1));
        Assert.Equal([1], values["k"]);
        // Removing the last value must take the key with it, or the dictionary would still count
        // an entry here. The next removal meets an absent key and answers false instead of
        // throwing.
        Assert.True(values.Remove("k", 1));
        Assert.Empty(values);
        Assert.False(values.Remove("k", 1));
    }

    [Fact]
    public void A_cursor_knows_whether_more_follows()
    {
        var delays = new ExtendedEnumerator<int>([3, 5]);
        Assert.True(delays.HasNext);
        // Before the first move the current value is the default 0, so this returns 0 and steps on
        // to 3.
        Assert.Equal(0, delays.GetCurrentAndMoveToNext());
        Assert.Equal(3, delays.Current);
        delays.MoveNext();
        Assert.False(delays.HasNext);
    }

    [Theory]
    [InlineData(0, 2, new[] { 0, 1, 2 })]
    [InlineData(9, 1, new[] { 8, 9 })]
    [InlineData(4, 0, new[] { 4 })]
    public void Neighbours_end_with_the_list(int center, int range, int[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 10).ToList().GetObjectsInRange(center, range));

    /// <summary>
    /// A target past the end counts as the last place. The element is taken out first and inserted
    /// afterwards: moving "a" from 0 to 1 goes through "bc" to "bac".
    /// </summary>
    [Theory]
    [InlineData(0, 5, "bca")]
    [InlineData(2, 0, "cab")]
    [InlineData(0, 1, "bac")]
    public void Elements_move_within_their_list(int from, int to, string expected) =>
        Assert.Equal(expected, string.Concat(ListMethods.MoveElement(['a', 'b', 'c'], from, to)));

    /// <summary>
    /// Duplicates already in the first list stay; 2 is skipped as known, and the second 3 is
    /// skipped because the first was just added.
    /// </summary>
    [Fact]
    public void Lists_merge_without_new_duplicates() => Assert.Equal([1, 1, 2, 3], new List<int> { 1, 1, 2 }.MergeWith([2, 3, 3]));

    [Fact]
    public void Joined_texts_keep_their_stored_form()
    {
        Assert.Equal("1:2:3", new[] { 1, 2, 3 }.ToString(':'));
        Assert.Equal("ids: 1, 2, 3", new[] { 1, 2, 3 }.ToString(", ", "ids"));
        Assert.Equal("", Array.Empty<int>().ToString(':'));
        Assert.Equal("t: ", Array.Empty<int>().ToString(';', "t"));
        Assert.Equal("a=1;b=", new Dictionary<string, int?> { ["a"] = 1, ["b"] = null }.ToString(";"));
    }

    [Fact]
    public void Absence_is_an_answer()
    {
        Assert.Equal("No value", new Optional<string>(null).ToString());
        Assert.Equal("0", new Optional<int>(0).ToString());
        Assert.Equal(7, new Optional<int>().GetValueOrDefault(7));
        Assert.Equal(3, new Optional<int>(3).GetValueOrDefault(7));
        // Both halves must be false: the call reports no value and still sets the out variable to
        // the default.
        Assert.False(new Optional<int>().TryGetValue(out var none) || none != 0);
        Assert.False(new ValueWithReason<bool>(true).HasReason || new ValueWithReason<bool>(true, null).HasReason);
    }

    [Fact]
    public void Missing_collections_are_told_from_empty_ones()
    {
        // ArgumentNullException can append the parameter name to its message, so the start alone
        // is compared.
        Assert.StartsWith("Value is null!", Assert.Throws<ArgumentNullException>(() => ((List<int>?)null).IsEmpty()).Message);
        Assert.True(((List<int>?)null).IsNullOrEmpty() && Array.Empty<int>().IsNullOrEmpty() && new List<int> { 1 }.HasValue());
    }
}
