namespace Orvane.UI.Tests;

public sealed class TagTests
{
    // How much each tag holds; a star marks those that follow the player.
    [Theory]
    [InlineData("all 30, animals 12, flowers 20, unfinished* 9, marowen* 5", "all unfinished marowen flowers animals")]
    [InlineData("all 30, animals 12, unfinished* 5, marowen* 9", "all unfinished marowen animals")]
    [InlineData("all 30, marowen* 9, flowers 20", "all marowen flowers")]
    [InlineData("all 30, winter 7, animals 7", "all winter animals")]
    public void The_strip_shows_the_players_own_tags_first_and_then_the_fullest(string held, string strip)
    {
        var content = new OrderedDictionary<Tag, List<int>>();
        foreach (var words in held.Split(", ").Select(tag => tag.Split(' ')))
            content.Add(new(words[0].TrimEnd('*'), IsDynamic: words[0].EndsWith('*')), [.. new int[int.Parse(words[1])]]);

        Assert.Equal(strip, string.Join(' ', new TagsSort(new()).GetSortedTags(new TagsContent<int>(content, IsTagsEnabled: true)).Select(tag => tag.Name)));
    }

    [Theory]
    [InlineData("2.05:00:00", "2\u00A0d")]
    [InlineData("23:59:00", "23\u00A0h")]
    [InlineData("00:01:01", "1m")]
    [InlineData("00:00:59", "59s")]
    public void A_coupon_counts_down_in_its_largest_unit(string left, string text)
    {
        using var world = new InterfaceWorld();
        Assert.Equal(text, CollectionLinkSectionController.ToShortString(TimeSpan.Parse(left)));
    }
}
