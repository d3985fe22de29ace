using System.Reflection;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI.Tests;

/// <summary>Builds plans into real slots, hands the arts out in their order, and reads the list as a player does.</summary>
public sealed class ListPlanTests : IDisposable, LayoutElementPrefabProvider<ArtSpawnInfo>
{
    private readonly InterfaceWorld world = new();
    private readonly Node slot = TestGame.Spawn("""<Node size="50,50"><Orvane.UI.LayoutSystem.LayoutElement /></Node>""");

    public void Dispose() => world.Dispose();

    public Node GetPrefab(ArtSpawnInfo info) => slot;

    // A line for each height at which slots begin; a star marks a large one.
    [Theory]
    [InlineData("grid", 1, 5, "0 1 / 2 3 / 4 -")]
    [InlineData("grid", 2, 0, "- - - -")]
    [InlineData("grid", 2, 5, "0 1 2 3 / 4")]
    [InlineData("grid", 3, 15, "0 1 2 3 4 5 / 6 7 8 9 10 11 / 12 13 14")]
    [InlineData("design", 1, 10, "0 1 / 2* / 3 4 / 5 6 / 7* / 8 9")]
    [InlineData("design", 2, 10, "0 1 2* / 3 4 / 5* 6 7 / 8 9")]
    [InlineData("design", 3, 10, "0* 1 2 3 4 / 5* 6 7 / 8 9")]
    [InlineData("design", 4, 10, "0* 1 2 3 4 5* / 6 7 8 9")]
    [InlineData("design", 2, 12, "0 1 2* / 3* / 4 5 / 6 7 8* / 9* / 10 11")]
    [InlineData("design", 3, 12, "0* 1 2 3 4 / 5 6 7* / 8 9 10 11")]
    [InlineData("design", 4, 12, "0* 1 2 3* 4 5 / 6* 7* / 8 9 10 11")]
    [InlineData("daily", 1, 4, "0* / 1 2 / 3")]
    [InlineData("daily", 2, 6, "0* 1 2 / 3 4 / 5")]
    [InlineData("daily", 3, 12, "0* 1 2 3 4 / 5 6 7 8 / 9 10 11")]
    public void Arts_are_read_in_their_order(string kind, int columns, int count, string lines)
    {
        List<IPlayableContentItem> arts = [.. Enumerable.Range(0, count).Select(_ => DispatchProxy.Create<IPlayableContentItem, Blank>())];
        (List<Rectangle> slots, IArtsOrderInLayoutProvider order) = kind switch
        {
            "grid" => (Spawn(new SimpleViewLayoutGenerator(columns, count, this)), new SimpleOrderInLayoutProvider()),
            "design" => (Spawn(new OpenedCollectionViewLayoutGenerator(columns, count, this)), new CollectionArtsOrderInLayoutProvider()),
            _ => (Spawn(new DailiesLayoutGenerator(columns, arts, [], false, this)), (IArtsOrderInLayoutProvider)new DailiesArtsOrderInLayoutProvider()),
        };
        var handed = order.GetNewOrder(arts, count, columns, wasDownloadTileSpawned: false);
        var small = slots.Min(place => place.Width);

        Assert.Equal(lines, string.Join(" / ", slots.GroupBy(place => MathF.Round(-place.WorldBounds.YMax)).OrderBy(line => line.Key)
            .Select(line => string.Join(' ', line.OrderBy(place => place.Position.X).Select(Describe)))));

        string Describe(Rectangle place) => handed.ElementAtOrDefault(slots.IndexOf(place)) is not { } art
            ? "-"
            : arts.IndexOf(art) + (place.Width > 1.5f * small ? "*" : "");
    }

    [Fact]
    public void Columns_share_what_padding_and_spacing_leave_and_a_lone_slot_stays_left()
    {
        var slots = Spawn(new SimpleViewLayoutGenerator(columns: 2, 5, this));

        Assert.All(slots, place => Assert.Equal((1000 - 2 * 20 - 3 * 10) / 4f, place.Width, 0.01f));
        Assert.Equal(slots[0].Position.X, slots[2].Position.X, 0.01f);
    }

    [Fact]
    public void Pairs_of_a_generic_list_go_second_second_first_second()
    {
        var arts = Enumerable.Repeat<IPlayableContentItem>(null!, 9).ToList();
        var plan = new ArtListLayoutGenerator<GenericArtTileSpawnInfo>(isTablet: true, arts, this, new()).Generate();

        Assert.Equal([2, 3], plan.Select(column => column.Height));
        Assert.IsType<OneSmallOnLeftLayoutElementGenerator<GenericArtTileSpawnInfo>>(plan.First().Last());
    }

    private static List<Rectangle> Spawn<T>(IGenerator<MainLayout<T>> generator)
    {
        var list = TestGame.Spawn("""<Node size="1000,1000"><Node name="List" size="0,0" /></Node>""").Find("List")!.Add<Slots<T>>();
        list.Initialize(spacing: 10, new LayoutMargin(20), partialLocalScale: 1);
        list.SpawnWithCustomLayout(generator.Generate());
        return list.SpawnedTiles;
    }

    private sealed class Slots<T> : LayoutContentSpawner<Rectangle, T>
    {
        protected override void InitTile(Rectangle tileScript, T info) { }
    }

    public class Blank : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => throw new NotSupportedException();
    }
}
