using System.Text.Json;
using Orvane.ContentMaker.Daily;
using Orvane.ContentMaker.Grid;
using Orvane.ContentMaker.Jigsaw;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Tests;

public sealed class SampleLibraryTests : IDisposable
{
    private const string Package = "art_good_morning/zipFile.bytes";
    private static readonly DateOnly Today = new(2026, 12, 26);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("orvane-library-");
    private int drawn;

    public void Dispose() => HeadlessHost.DeleteAfterWork(folder.FullName);

    [Fact]
    public async Task The_catalogue_is_there_before_anything_is_drawn()
    {
        var catalogue = JsonDocument.Parse(await Open().Get("coloring", Catalogue.FileName)).RootElement;

        Assert.Equal(0, drawn);
        Assert.All(catalogue.GetProperty("categories").EnumerateArray().SelectMany(collection => collection.GetProperty("arts").EnumerateArray()),
            art => Assert.True(art.GetProperty("spots_count").GetInt32() > 0));
    }

    [Fact]
    public async Task A_file_is_made_once_for_all_who_ask_whatever_their_keys()
    {
        var library = Open();
        var answers = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => library.Get("coloring", Package)));
        var withOtherKeys = await Open(key: 'b').Get("coloring", Package);

        Assert.Equal(1, drawn);
        Assert.All(answers, answer => Assert.Equal(answers[0], answer));
        Assert.NotEqual(answers[0], withOtherKeys);
    }

    /// <summary>Only one of them has played in the time of the former daily pictures.</summary>
    [Fact]
    public async Task Players_who_share_the_made_files_each_get_their_own_picture_of_a_day()
    {
        SampleLibrary Open(DateOnly? lastFormer) => new(folder.FullName, _ => "", () => Today) { Plan = day => PlannedCollection.PlanFor(day, lastFormer: lastFormer) };
        foreach (var file in (string[])["previews/lines_mini_720.png", "notifications/notification_icon.png"])
        {
            var path = $"art_dly_pic_{Today:dd_MM_yyyy}/{file}";
            Assert.NotEqual(await Open(Today).Get("coloring", path), await Open(null).Get("coloring", path));
        }
    }

    [Fact]
    public async Task However_many_are_asked_for_a_few_packages_are_made_at_a_time()
    {
        var (most, begun, goOn) = (2 * Environment.ProcessorCount, 0, new ManualResetEventSlim());
        var library = Open(art => art with
        {
            Draw = () =>
            {
                Interlocked.Increment(ref begun);
                goOn.Wait();
                throw new InvalidOperationException();
            },
        });
        var arts = PlannedCollection.PlanFor(Today).SelectMany(collection => collection.Arts).Take(3 * most);
        var asking = arts.Select(art => Assert.ThrowsAsync<InvalidOperationException>(() => library.Get("coloring", $"art_{art.Id}/zipFile.bytes"))).ToList();

        Assert.True(SpinWait.SpinUntil(() => begun >= most, 60_000));
        Assert.False(SpinWait.SpinUntil(() => begun > most, 200));
        goOn.Set();
        await Task.WhenAll(asking);
    }

    [Fact]
    public async Task While_the_player_looks_at_a_card_its_package_is_made_before_the_previews_of_others()
    {
        var (isListAsked, goOn) = (new ManualResetEventSlim(), new ManualResetEventSlim());
        var library = Open(art => art with
        {
            Draw = () =>
            {
                (art.Id == "good_morning" ? isListAsked : goOn).Wait();
                return art.Draw();
            },
        });
        var card = library.Get("coloring", "art_good_morning/previews/lines_1080.png");
        var arts = PlannedCollection.PlanFor(Today).SelectMany(collection => collection.Arts).Where(art => art.Id != "good_morning").Take(2 * Environment.ProcessorCount);
        var list = arts.Select(art => library.Get("coloring", $"art_{art.Id}/previews/lines_mini_720.png")).ToList();
        isListAsked.Set();
        await card;

        var isMade = SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder.FullName, "coloring", Package)), 60_000);
        goOn.Set();
        await Task.WhenAll(list);
        Assert.True(isMade);
    }

    [Theory]
    [InlineData(Package, 0)]
    [InlineData(Package, 2000)]
    [InlineData("art_dly_pic_01_12_2026/previews/lines_mini_720.png", 2000)]
    [InlineData("art_dly_pic_02_12_2026/notifications/notification_icon.png", 2000)]
    [InlineData("cat_first_strokes/previews/gallery_preview_1080.jpg", 2000)]
    public async Task A_cut_file_is_made_anew_of_the_same_bytes(string path, int length)
    {
        var whole = await Open().Get("coloring", path);
        using (var file = Assert.Single(folder.GetFiles("*", SearchOption.AllDirectories)).OpenWrite()) file.SetLength(length);

        Assert.Equal(whole, await Open().Get("coloring", path));
        if (path != Package) Assert.True(SKBitmap.DecodeBounds(whole).Width >= 360);
    }

    [Fact]
    public async Task What_cannot_be_kept_is_handed_out_all_the_same()
    {
        File.WriteAllText(Path.Combine(folder.FullName, "coloring"), "a file in the way of the folder");

        Assert.NotEmpty((await Open().Get("coloring", Package))!);
    }

    [Fact]
    public async Task Old_pictures_are_cleared_away_and_nothing_that_lies_beside_them()
    {
        string[] paths = ["coloring/art_long_ago/zipFile.bytes", "coloring/notes.txt", "films/holiday.avi", "art_of_mine/sketches/fox.svg"];
        var files = paths.Select(path => new FileInfo(Path.Combine(folder.FullName, path))).ToList();
        foreach (var file in files)
        {
            file.Directory!.Create();
            file.Create().Dispose();
            file.LastWriteTimeUtc = DateTime.UtcNow.AddDays(-40);
        }

        await Open().Prepare("coloring");
        Assert.Equal(files[1..], files.Where(file => File.Exists(file.FullName)));
    }

    /// <summary>Of a mandala any cell that is left out makes a crooked one.</summary>
    [Fact]
    public void The_card_of_gems_shows_the_cells_of_the_board()
    {
        var art = FormerPicture.For(new DateOnly(2026, 12, 21));
        using var card = SKBitmap.Decode(new GridWriter(isCloth: false).MakePreview(art, "preview.png"));
        Assert.Equal(PatternMaker.Make(art.Draw(), leavesBare: false).Cells, card.Pixels);
    }

    [Fact]
    public void The_block_that_waits_on_a_tile_is_the_one_of_the_large_preview()
    {
        var (writer, art) = (new BlockJigsawWriter(), PlannedCollection.PlanFor(Today).SelectMany(collection => collection.Arts).Single(art => art.Id == "sunflowers"));
        var (tile, large) = (Waiting("unfinished_mini_720.jpg"), Waiting("unfinished_normal_720.jpg"));
        Assert.InRange(tile.Zip(large).Average(pair => Math.Abs(pair.First.Red - pair.Second.Red)), 0, 15);

        SKColor[] Waiting(string preview)
        {
            using var whole = SKBitmap.Decode(writer.MakePreview(art, preview));
            using var small = whole.Resize(new SKSizeI(90, 90), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            using var block = new SKBitmap();
            small.ExtractSubset(block, SKRectI.Create(15, 50, 25, 25));
            return block.Pixels;
        }
    }

    [Theory]
    [InlineData("chess", Catalogue.FileName)]
    [InlineData("coloring", "art_nothing/zipFile.bytes")]
    [InlineData("coloring", "art_good_morning/zipFile.epjd")]
    [InlineData("coloring", "art_good_morning/previews/lines_20000.png")]
    [InlineData("coloring", "art_good_morning/previews/..")]
    [InlineData("coloring", "cat_first_strokes/previews/gallery_preview_mask.png")]
    public async Task Other_names_make_nothing(string game, string path)
    {
        Assert.Null(await Open().Get(game, path));
        Assert.Empty(folder.GetFileSystemInfos());
    }

    private SampleLibrary Open(char key = 'a') => Open(Counted, key);

    private SampleLibrary Open(Func<PlannedArt, PlannedArt> change, char key = 'a') => new(folder.FullName, _ => new string(key, 32), () => Today)
    {
        Plan = day => [.. PlannedCollection.PlanFor(day).Select(collection => collection with { Arts = [.. collection.Arts.Select(change)] })],
    };

    private PlannedArt Counted(PlannedArt art) => art with
    {
        Draw = () =>
        {
            Interlocked.Increment(ref drawn);
            return art.Draw();
        },
    };
}
