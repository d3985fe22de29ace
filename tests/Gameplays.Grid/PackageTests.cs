/*
 * Checks what becomes of a package on opening: which palette its settings yield, which packages
 * are refused, and whether the sample pictures fit their previews. The tests make packages with
 * the helpers of GridWorld, spoil them where needed, and pass them to GridWorld.Open, where a
 * refusal shows as an exception. Enciphered packages go in as .edpd and plain ones as .zip.
 */
using Orvane.Content;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.GridPainting;
using static Orvane.Gameplays.Grid.Tests.GridWorld;

namespace Orvane.Gameplays.Grid.Tests;

public class PackageTests
{
    /// <summary>
    /// Without settings the order is 101, 103. An order counts only if it is a list that names all
    /// threads, as numbers or strings; [103] alone changes nothing. A transparency that is a
    /// readable colour turns the white cells, thread 101, into __transparent, while null, empty or
    /// unreadable text is ignored.
    /// </summary>
    [Theory]
    [InlineData(null, "101 103")]
    [InlineData("""{"order":[103,"101"]}""", "103 101")]
    [InlineData("""{"order":[103]}""", "101 103")]
    [InlineData("""{"order":7}""", "101 103")]
    [InlineData("""{"background":{"transparency":"FFFFFF"}}""", "103 __transparent")]
    [InlineData("""{"background":{"transparency":"#fff"}}""", "103 __transparent")]
    [InlineData("""{"background":{"transparency":null}}""", "101 103")]
    [InlineData("""{"background":{"transparency":""}}""", "101 103")]
    [InlineData("""{"background":{"transparency":"zz"}}""", "101 103")]
    public void The_colour_settings_shape_the_palette(string? colors, string ids)
    {
        using var world = new GridWorld();
        world.Open(Encipher(Checkers(4, colors)), ".edpd");
        Assert.Equal(ids, string.Join(' ', world.Palette.Select(thread => thread.Id)));
        // Of the 16 checkers 8 are white, so 8 cells are left to fill when white is transparent.
        Assert.Equal(ids.Contains("__") ? 8 : 16, world.Grid.OpaqueCellCount);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("other key")]
    [InlineData("no pattern")]
    [InlineData("empty pattern")]
    [InlineData("colour that the chart lacks")]
    [InlineData("65 threads")]
    [InlineData("nothing to do")]
    [InlineData("20,000 cells wide")]
    [InlineData("bomb")]
    [InlineData("broken settings")]
    public void A_package_that_cannot_be_played_is_refused_and_leaves_the_progress_alone(string fault)
    {
        using var world = new GridWorld();
        world.Open(Checkers(4));
        // One finished cell makes the saved file differ from an empty progress, so a refused
        // package that overwrote it would be noticed.
        world.State.FinishPiece(new Cell(0, 0));
        world.Progress.Save();
        var saved = File.ReadAllBytes(GameplayProgress.GetArtProgressPath(Art));
        var chart = ImageColorExtraction.GetDMCPalette(Assets.Need<string>("DMC"));
        // The cut leaves 80 bytes, five whole AES blocks, so the length alone does not betray it.
        // 65 threads is one more than the 64 that fit. The bomb is 50 MiB of zeros, which zip to
        // very little. "broken settings" takes the last arm, with JSON that ends after a colon.
        var package = fault switch
        {
            "cut" => Encipher(Checkers(4))[..80],
            "other key" => Encipher(Checkers(4), new string('x', 32)),
            "no pattern" => Encipher(MultiEntriesZipper.Zip([new ZipEntry("other.png", [1])])),
            "empty pattern" => Encipher(Package([])),
            "colour that the chart lacks" => Encipher(Package(Picture(2, 2, (_, _) => new Rgba(1, 2, 3)))),
            "65 threads" => Encipher(Package(Picture(65, 1, (x, _) => chart[x].CurrentColor))),
            "nothing to do" => Encipher(Package(Picture(2, 2, (_, _) => Bare), """{"background":{"transparency":"FF0000"}}""")),
            "20,000 cells wide" => Encipher(Package(Picture(20_000, 1, (_, _) => Ink))),
            "bomb" => Encipher(Package(new byte[50 << 20])),
            _ => Encipher(Checkers(4, "{\"order\":")),
        };

        // Accepts any exception, as the faults come to light at different stages of opening.
        Assert.ThrowsAny<Exception>(() => world.Open(package, ".edpd"));
        Assert.Equal(saved, File.ReadAllBytes(GameplayProgress.GetArtProgressPath(Art)));
    }

    [Fact]
    public void A_damaged_package_is_refused_with_a_reason_or_can_be_played()
    {
        using var world = new GridWorld();
        // The fixed seed repeats the same damage in each run, so a failing round can be
        // reproduced.
        var random = new Random(1);
        var picture = Picture(9, 9, (x, y) => x * y % 3 == 0 ? Ink : Bare);
        var colors = """{"background":{"col1":"#2E5E8C","transparency":"FF0000"},"order":[103]}""";
        // The environment variable allows longer runs; a value that is no whole number makes the
        // test fail here.
        var rounds = int.Parse(Environment.GetEnvironmentVariable("ORVANE_FUZZ_ROUNDS") ?? "300");
        for (var round = 0; round < rounds; round++)
        {
            // The rounds take turns at the zip as a whole, the picture inside an intact zip, and
            // the settings inside an intact zip. Otherwise the outer layer would mostly fail first
            // and the inner readers would rarely see damage.
            var package = (round % 3) switch
            {
                0 => Damage(Package(picture, colors)),
                1 => Package(Damage(picture), colors),
                _ => Package(picture, System.Text.Encoding.UTF8.GetString(Damage(System.Text.Encoding.UTF8.GetBytes(colors)))),
            };
            var failure = Record.Exception(() => world.Open(package));
            // A package that opens must be consistent: the totals of all threads add up to the
            // cells to be filled. One that fails must do so with one of the listed exceptions; a
            // NullReferenceException, say, counts as a crash.
            if (failure is null) Assert.Equal(world.Grid.OpaqueCellCount, world.Palette.Sum(thread => world.State.TotalItemsByColor(thread.CurrentColor)));
            else Assert.True(failure is InvalidDataException or FormatException or ArgumentException or IOException, failure.ToString());
        }

        byte[] Damage(byte[] whole)
        {
            // One time in eight the data is also cut, to at least 1 byte and at most one less than
            // the whole. The range makes a new array, so the original stays intact for later
            // rounds.
            var bytes = whole[..(random.Next(8) == 0 ? random.Next(1, whole.Length) : whole.Length)];
            // One to three bytes are overwritten. A byte may get the value it had, so a round can
            // leave everything as it was, which is one reason why success is allowed.
            for (var hits = random.Next(1, 4); hits > 0; hits--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            return bytes;
        }
    }

    [Fact]
    public void Sixty_four_threads_and_bare_cloth_fit_into_the_chart()
    {
        using var world = new GridWorld();
        var chart = ImageColorExtraction.GetDMCPalette(Assets.Need<string>("DMC"));
        // Columns 0 to 63 get a thread each and column 64 is bare, the fullest palette that is
        // accepted.
        world.Open(Package(Picture(65, 1, (x, _) => x < 64 ? chart[x].CurrentColor : Bare), """{"background":{"transparency":"FF0000"}}"""));

        var image = new CrossStitch.ImageProcessor(world.Palette).Process(world.Content.GetMainTexture(), Bare);
        var (colors, offsets, _) = new CrossStitch.CanvasTextureGenerator().Generate(image, Assets.Load<Texture>("chart_symbols"));
        var last = offsets.GetPixel(63, 0);
        // The offset is a fraction of a chart 8 colours wide and high, so times 8 it gives the
        // place: 0.875 leads to 7. The last thread must find its own colour there.
        Assert.Equal(chart[63].CurrentColor, colors.GetPixel((int)(last.R * 8), (int)(last.G * 8)));
        Assert.Equal(0, offsets.GetPixel(64, 0).R);
    }

    [Theory]
    [InlineData("diamond", "good_morning", false)]
    [InlineData("crossstitch", "koi_and_lily_pads", false)]
    [InlineData("crossstitch", "hummingbird_at_blossom", true)]
    public void A_sample_picture_opens_and_its_preview_lies_over_its_progress(string game, string id, bool isPartlyBare)
    {
        using var world = new GridWorld();
        var writer = GameWriter.Of(game)!;
        // The fixed date keeps the plan the same from run to run. First throws if the art is not
        // in it.
        var art = PlannedCollection.PlanFor(new DateOnly(2026, 1, 1)).SelectMany(set => set.Arts).First(art => art.Id == id);
        world.Open(writer.MakePackage(art));
        Assert.Equal(isPartlyBare, world.Grid.OpaqueCellCount < world.Grid.Width * world.Grid.Height);

        // The most frequent colour covers many pixels, which makes a shifted or mirrored mask easy
        // to tell from a right one.
        var color = world.Palette.MaxBy(thread => world.State.TotalItemsByColor(thread.CurrentColor)).CurrentColor;
        world.Grid.GetUnfinishedDiamondPositionsForColor(color).ForEach(world.State.FinishPiece);
        var preview = Texture.Decode(writer.MakePreview(art, "preview.png")!)!;
        var cropFile = System.Text.Encoding.UTF8.GetString(writer.MakePreview(art, "preview.json")!);
        using var tool = new DiamondProgressTextureToolUseCase();
        var crop = Engine.Json.JsonNode.Parse(cropFile)["preview"];
        // Cropping to the preview's width gives both textures the same number of pixels, which the
        // comparison below needs.
        var mask = tool.CropToSquare(tool.ConvertAlpha8ToR8(world.Progress.OrderMap)!, crop, preview.Width, addBorder: false)!;
        // Compares pixel by pixel: the mask is 0 exactly where the preview has the finished
        // colour.
        Assert.Equal(preview.GetPixels().Select(pixel => pixel == color), mask.GetPixels().Select(pixel => pixel.R == 0));
    }

    /// <summary>
    /// The cases are an edge beyond 1, a crop without width, and NaN. The last needs care because
    /// each ordered comparison with NaN is false, so a test for "too small" or "too large" alone
    /// lets it through.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1.5f, 1)]
    [InlineData(0.5f, 0, 0.5f, 1)]
    [InlineData(float.NaN, 0, 1, 1)]
    public void A_bad_crop_file_gives_no_mask(float x1, float y1, float x2, float y2) =>
        Assert.Null(new CropCoordinates(x1, y1, x2, y2).SquareOf(GameplayProgress.GetEmptyProgress(10, 10)));
}
