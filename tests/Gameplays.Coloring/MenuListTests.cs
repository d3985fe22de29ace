using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.UI;
using Orvane.UI.LayoutSystem;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>The menu with libraries that the sample one is not.</summary>
public sealed class MenuListTests
{
    private static IUnlockableContentCollections Library => Orl.Get<IUserState>()!.PlayableContent.MainContent;
    private static IUnlockableContentCollection First => Library.Collections.First();

    [Fact]
    public void A_long_list_keeps_only_the_rows_around_its_place()
    {
        using var menu = OpenFinishedArts(200);
        var (list, rows) = (One<FastDynamicArtsInViewSpawner>(), One<FastVerticalLayout>().childs);
        Assert.Equal(Enumerable.Range(0, 7), rows.Select(row => row.ChildID).Order());

        list.SetScrollPosition(0.505f);
        menu.Program.Host.Frames(3);
        Assert.Equal(Enumerable.Range(43, 14), rows.Select(row => row.ChildID).Order());
        Assert.InRange(Node.FindComponents<UIArtTile>().Count, 8, 16);

        list.SetScrollPosition(0.545f);
        menu.Program.Host.Frames(3);
        Assert.Equal(Enumerable.Range(44, 17), rows.Select(row => row.ChildID).Order());
    }

    [Fact]
    public void A_picture_on_its_way_arrives_in_the_list_that_shows_it_next()
    {
        using var menu = new OpenedMenu(collections: 1, 8).Unlocked();
        var art = First.Items.Last();
        var folder = Directory.CreateDirectory(Path.Combine(PersistentData.Folder, $"art_{art.Id}")).FullName;
        foreach (var part in new[] { "shapes_v2", "spots" }) File.WriteAllText(Path.Combine(folder, $"{art.Id}_{part}.dat"), "begun");
        Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 0.5f);

        OpenTab(menu, TabType.Vezoder);
        One<VezoderButtonsController>().OnClick(VezoderTabType.InProgress);
        menu.Program.Host.Frames(2);
        var picture = Assert.Single(Node.FindComponents<UIArtTile>()).Visuals.ArtTexture.LoadedTextureRawImage;
        menu.Program.Host.Until(() => picture.SharedMaterial != null, "The picture");
    }

    [Fact]
    public void A_picture_stays_in_the_preview_when_it_leaves_the_list_beneath()
    {
        using var menu = OpenFinishedArts(4);
        var tile = One<UIArtTile>();
        var art = tile.ArtInfo;
        Tap(menu, tile.Node);

        Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 0);
        menu.Program.Host.Until(() => tile.Visuals.ArtTexture.LoadedTextureRawImage.SharedMaterial != null, "The blank picture");
        menu.Program.Host.Seconds(0.5);
        Assert.Equal(art, tile.ArtInfo);

        One<StackedBackButton>().OnButton();
        menu.Program.Host.Seconds(0.5);
        Assert.Equal(3, Node.FindComponents<UIArtTile>().Count);
        Assert.DoesNotContain(art, Node.FindComponents<UIArtTile>().Select(shown => shown.ArtInfo));
    }

    [Fact]
    public void A_picture_that_was_given_opens_though_its_collection_is_locked()
    {
        using var menu = new OpenedMenu(collections: 3, 2);
        var art = Library.Collections.First(collection => !collection.IsUnlocked()).Items.Last();
        using (var claim = Orl.Get<IUseCaseProvider>()!.CreateInstance<IClaimArt>()) claim.Claim(art, ClaimSource.Gift);
        Orl.Get<IContentUnlockStateManager>()!.OnMainSceneBuild();

        OpenTab(menu, TabType.Vezoder);
        One<VezoderButtonsController>().OnClick(VezoderTabType.Recommended);
        menu.Program.Host.Seconds(0.5);
        Tap(menu, Node.FindComponents<UIArtTile>().Single(tile => tile.ArtInfo == art).Node);
        Assert.True(Node.FindByName("ArtPreview") is { IsActive: true });
        Assert.False(Node.FindByName("Shortcut") is { IsActive: true });
    }

    [Theory]
    [InlineData(10, "2 7")]
    [InlineData(11, "")]
    [InlineData(12, "2 9")]
    public void Collections_of_ten_and_twelve_show_two_pictures_large(int count, string large)
    {
        using var menu = new OpenedMenu(collections: 2, count).Unlocked();
        foreach (var collection in Library.Collections)
        {
            One<ICollectionOpener>().OpenCategory(collection);
            menu.Program.Host.Seconds(0.5);
            var slots = One<UIOpenedCollectionViewSpawner>().ActiveSpawner!.SpawnedTiles;
            Assert.Equal(collection.Items, slots.Select(slot => slot.ArtInfo).OfType<IPlayableContentItem>());
            Assert.Equal(large, string.Join(' ', slots.Index().Where(slot => slot.Item.Rectangle.Width > 900).Select(slot => slot.Index)));
            Assert.All(Node.FindComponents<UIArtTile>(), tile => Assert.Equal(collection, tile.ArtInfo.Collection));

            // The next one opens while this one is still sliding away.
            One<StackedBackButton>().OnButton();
            menu.Program.Host.Frames(4);
        }
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("[1, 2]")]
    [InlineData("""{ "collection_0": { "gallery_tags": 7, "art_tags": "none" }, "collection_1": null }""")]
    public void A_broken_tags_file_costs_the_strip_and_nothing_else(string tags)
    {
        using var menu = new OpenedMenu(OpenedMenu.Plan(2, 1), program => program.Host.Network.Answer("tags.json", tags)).Unlocked();
        Assert.Empty(Node.FindComponents<TagsViewController>());

        Tap(menu, One<UICollectionTile>().Node);
        Assert.Single(Node.FindComponents<UIArtTile>());
    }

    [Fact]
    public void A_tag_that_stands_twice_shows_its_collection_once()
    {
        const string tags = """{ "collection_0": { "gallery_tags": ["animals", "animals"] }, "collection_1": { "gallery_tags": ["animals"] } }""";
        using var menu = new OpenedMenu(OpenedMenu.Plan(2, 1), program => program.Host.Network.Answer("tags.json", tags));

        Assert.Equal(Library.Collections.Select(collection => collection.Id).Order(),
            Orl.Get<ICollectionTagsProvider>()!.GetCollectionsByTag(new("animals")).Select(collection => collection.Id).Order());
    }

    [Fact]
    public void An_empty_library_says_so_in_every_tab()
    {
        using var menu = new OpenedMenu(collections: 0);
        Assert.NotNull(Node.FindByName("Empty"));
        OpenTab(menu, TabType.Daily);
        Assert.NotNull(Node.FindByName("DownloadTile"));
        OpenTab(menu, TabType.Vezoder);
        Assert.NotNull(Node.FindByName("Empty"));
    }

    private static T One<T>() where T : class => Node.FindComponents<T>()[0];

    private static OpenedMenu OpenFinishedArts(int count)
    {
        var menu = new OpenedMenu(collections: 1, count).Unlocked();
        foreach (var art in First.Items) Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 1);
        OpenTab(menu, TabType.Vezoder);
        One<VezoderButtonsController>().OnClick(VezoderTabType.Finished);
        menu.Program.Host.Frames(2);
        return menu;
    }

    private static void OpenTab(OpenedMenu menu, TabType tab)
    {
        Orl.Get<ITabsManager>()!.OpenTab(tab, null, TransitionReason.TabButtonClicked);
        menu.Program.Host.Frames(3);
    }

    private static void Tap(OpenedMenu menu, Node node)
    {
        menu.Program.Tap(node.Rectangle!.WorldBounds.Center);
        menu.Program.Host.Seconds(0.6);
    }
}
