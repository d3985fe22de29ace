using Orvane.Content;
using Orvane.Desktop;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Tours.Tests;

/// <summary>
/// What players see most looks as it did: each screen, wide and upright, is compared with the small picture of it in
/// looks-wide.png or looks-upright.png. When a look has changed on purpose, ./look tour Every_screen draws these anew.
/// </summary>
public class LooksTour
{
    /// <summary>So many pixels of the screen, each way, are one of the kept pictures.</summary>
    private const int Cell = 16;

    /// <summary>Of 255, for the mean colour of a cell.</summary>
    private const int Tolerance = 12;

    private static readonly (string Name, int Width, int Height)[] Shapes = [("wide", 960, 544), ("upright", 544, 960)];

    private readonly List<(string Screen, byte[][] Seen)> looks = [];

    [Fact]
    public void Every_screen_looks_as_it_did()
    {
        // The middle of the hours that are of one and the same day here and in UTC.
        var noon = new DateTime(2026, 12, 8, 12, 0, 0);
        var now = noon - TimeZoneInfo.Local.GetUtcOffset(noon) / 2;
        using var tour = new Tour("--game diamond --art hummingbird_at_blossom", now, Greetings.Seasons | Greetings.HomeTab) { DrawsAlike = true };
        LookAtBoard(tour, "diamond");
        foreach (var start in (string[])["crossstitch --art cat_on_window_sill", "jigsaw --art fox_in_snow", "blockjigsaw --art koi_and_lily_pads", "coloring"])
        {
            tour.Restart($"--game {start}");
            LookAtBoard(tour, start.Split(' ')[0]);
        }

        tour.Restart();
        tour.See("GameEventPopup");
        Look(tour, "season");
        tour.Tap("GameEventPopup/Close");
        tour.WaitUntilGone("GameEventPopup");
        JourneyTour.LetIn(tour);
        JourneyTour.Earn(tour, 20);
        foreach (var tab in (string[])["Home", "Library", "Daily", "Studio", "Journey"])
        {
            tour.Tap($"{tab}TabButton");
            Look(tour, tab);
            if (tab == "Home") Look(tour, "end of Home", notches: -30);
        }

        tour.Tap("FriendsTabButton");
        tour.Tap("SocialChangeProfilePopup/Name");
        tour.Type("Hazel");
        tour.Tap("SocialChangeProfilePopup/Accept");
        Look(tour, "Friends");
        tour.Tap("Header/SettingsButton");
        Look(tour, "settings");
        tour.Tap("CloseSettings");
        tour.Tap("LibraryTabButton");
        tour.Tap("CollectionTile#first_strokes");
        tour.See("CloseCollection");
        Look(tour, "collection");
        tour.Tap("ArtTile#three_scoops");
        tour.See("OpenArt");
        Look(tour, "card");
        tour.Tap("OpenArt");
        tour.BeginArt();
        tour.GoBackToMenu();
        // Now the driver gets back what belonged to the first picture.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        tour.AskForFreeArt();
        LookAtBoard(tour, "second picture");
        // The paints come with the way nearer.
        tour.Tap(Tour.Middle);
        Look(tour, "paints");
        Player.Do(100);
        tour.See("NavigationOptionBar/Share");
        Look(tour, "finish");
        Compare();
    }

    private void LookAtBoard(Tour tour, string name)
    {
        tour.BeginArt();
        Player.Do(40);
        Look(tour, name);
    }

    private void Look(Tour tour, string screen, int notches = 0)
    {
        tour.Seconds(2);
        looks.Add((screen, [.. Shapes.Select(shape =>
        {
            tour.Resize($"{shape.Width}x{shape.Height}");
            if (notches != 0) tour.Wheel(Tour.Middle, notches);
            byte[] seen = [];
            tour.Until(() =>
            {
                foreach (var part in Node.FindComponents<Rectangle>().Select(static part => part.Node).ToList())
                {
                    // What never rests, shows the way, or is another one on each computer.
                    if (part.Name is "Rays" or "Sparkle" or "HandPointerPopup" or "UserData") part.SetActive(false);
                    // By lot, to the left or to the right.
                    if (part.Name == "Loaded") part.LocalAngles = default;
                }

                tour.Seconds(0.5);
                var before = seen;
                seen = Looks.Capture(shape.Width, shape.Height);
                return seen.AsSpan().SequenceEqual(before) && !Sight.Shows("Loading")
                    && Node.FindComponents<AsyncTextureVisualsBase>().All(static picture => picture.LoadedTextureImage.Texture != null || !Sight.IsSeen(picture.Node));
            }, seconds: 1, $"{screen} to rest"); // 60 times half a second.
            tour.Picture($"{screen}, {shape.Name}", seen);
            return seen;
        })]));
    }

    private void Compare()
    {
        var artifacts = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
        List<(string Name, byte[] Png)> changes = [];
        foreach (var (number, (shape, width, height)) in Shapes.Index())
        {
            using var sheet = new SKBitmap(looks.Count * width / Cell, height / Cell);
            using var canvas = new SKCanvas(sheet);
            foreach (var (place, (_, seen)) in looks.Index())
            {
                using var picture = SKImage.FromEncodedData(seen[number]);
                canvas.DrawImage(picture, AreaOf(place), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }

            var file = Path.Combine(artifacts, $"../tests/Tours/looks-{shape}.png");
            if (Tour.SheetFolder is not null) Files.Write(file, Encode(sheet, sheet.Info.Rect));
            using var kept = SKBitmap.Decode(file);
            using var difference = new SKPaint { BlendMode = SKBlendMode.Difference };
            canvas.DrawBitmap(kept, 0, 0, SKSamplingOptions.Default, difference);
            foreach (var (place, (screen, seen)) in looks.Index())
            {
                var area = AreaOf(place);
                var cells = from x in Enumerable.Range(area.Left, area.Width) from y in Enumerable.Range(0, area.Height) select sheet.GetPixel(x, y);
                if (cells.Any(static cell => Math.Max(cell.Red, Math.Max(cell.Green, cell.Blue)) > Tolerance))
                    changes.AddRange([($"{screen}, {shape}", Encode(kept, area)), ("now", seen[number]), ("the difference", Encode(sheet, area))]);
            }

            SKRectI AreaOf(int place) => SKRectI.Create(place * width / Cell, 0, width / Cell, height / Cell);
        }

        if (changes.Count == 0) return;

        var shown = Path.Combine(artifacts, "looks/changed.png");
        Files.Write(shown, Looks.MakeSheet(changes, columns: 3));
        Assert.Fail($"Another look than before: {string.Join("; ", changes.Chunk(3).Select(static change => change[0].Name))}. See {shown}. If it is meant, ./look tour Every_screen keeps it.");
    }

    private static byte[] Encode(SKBitmap picture, SKRectI area)
    {
        // A new screen has no kept picture yet.
        using var part = new SKBitmap(area.Width, area.Height);
        using (var canvas = new SKCanvas(part)) canvas.DrawBitmap(picture, -area.Left, -area.Top, SKSamplingOptions.Default);
        using var png = part.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
