using System.Numerics;
using Orvane.Content;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Jigsaw;
using Orvane.Gameplays.Puzzles;

namespace Orvane.Tours.Tests;

public class JigsawTour
{
    private static readonly Vector2 OnTray = new(540, 230);

    private static ComponentsImplementers Jigsaw => Node.FindComponents<Builder>()[0].Components!;

    private static List<ScrollItem> Tray => Node.FindComponents<ScrollItem>();

    [Fact]
    public void A_new_player_lays_a_jigsaw_to_its_end()
    {
        using var tour = new Tour("--game jigsaw");
        Begin(tour);
        tour.Picture("zoomed in");
        tour.See("Drag a piece to its number");

        var first = ItemInView(tour);
        tour.Drag(OnTray with { X = first.Position.X }, Aim(first.PieceID) + new Vector2(0, 450));
        tour.Seconds(1);
        Assert.Equal(0, Jigsaw.PuzzleStateReader.GetTotalCount());
        Assert.Equal(first.DefaultSize.X, first.CurrentSize.X);

        for (var i = 0; i < 9; i++) Lay(tour);
        Hold(tour, "half-way, a piece in the hand");
        var laid = Jigsaw.PuzzleStateReader.GetAllFinishedPieces();
        var (print, mesh) = (Jigsaw.TopPictureTextureProvider.GetTopPictureTexture(), Node.FindComponents<Piece3D>()[0].MeshRenderer.Mesh!);

        tour.Press(Key.Escape);
        tour.Seconds(1.5);
        Assert.True(Jigsaw.Camera.IsMaxZoomOut);
        tour.Picture("Escape zooms out");
        tour.Press(Key.Escape);
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Seconds(1);
        tour.Picture("the menu");
        tour.Tap("StudioTabButton");
        tour.See("ArtTile#good_morning");
        tour.Until(() => Sight.Find("ArtTile#good_morning").First().GetAllInChildren<RawImage>().Exists(image => image.SharedMaterial?.GetTexture("_MapTex") is not null),
            what: "the pieces that lie, in the studio");
        tour.Seconds(1);
        tour.Picture("the studio");
        Assert.True(print.IsDestroyed && mesh.IsDestroyed, "Picture and meshes go with the scene.");

        // A package that is cut short leads back to the menu, is fetched anew, and costs no progress.
        var package = Path.Combine(RemoteDataPaths.RemoteStoragePath, "art_good_morning", "zipFile.epjd");
        File.WriteAllBytes(package, File.ReadAllBytes(package)[..4096]);
        tour.Excuse("cannot be opened");
        OpenFromStudio(tour);
        tour.Until(() => !File.Exists(package));
        tour.Seconds(1);
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Restart();
        OpenFromStudio(tour);
        Begin(tour);
        Assert.Equal(laid, Jigsaw.PuzzleStateReader.GetAllFinishedPieces());
        while (Tray.Count > 0) Lay(tour);
        tour.Seconds(1.6);
        tour.Picture("timelapse");
        tour.Seconds(4);
        tour.Picture("finished");
        Assert.True(Jigsaw.PuzzleStateReader.IsFinished());

        // The picture to share is taken with the game's camera, whose view stays as it was, and shows all pieces also while they are laid anew.
        var view = Jigsaw.Camera.GetViewport();
        tour.Wheel(Tour.Middle, 2);
        tour.Seconds(1);
        tour.Wheel(Tour.Middle, -3);
        tour.Until(() => Node.FindComponents<Piece3D>().Count == 0);
        tour.Tap("NavigationOptionBar/Share");
        var shared = (Texture)tour.See("SharedPicture").GetAllInChildren<RawImage>()[0].Texture!;
        Assert.True(shared.GetPixel(780, 250) is { R: < 0.3f }, "The sea is as dark as on its pieces.");
        tour.Press(Key.Escape);
        Assert.Equal(view, Jigsaw.Camera.GetViewport());

        var finished = Player.OpenArt;
        tour.Tap("Next picture");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } next && next != finished);
        Begin(tour);
        Assert.False(Sight.Shows("Drag a piece to its number"), "She knows.");
    }

    [Fact]
    public void A_large_jigsaw_follows_the_wheel_and_plays_itself()
    {
        using var tour = new Tour("--game jigsaw --dark --art noodle_soup");
        tour.See("Tap the board to begin");
        tour.WaitUntilGone("LoadingScreenManager/Screen");
        tour.Seconds(1);
        tour.Picture("the table in the dark");

        tour.Wheel(Tour.Middle, 5);
        tour.Seconds(1.5);
        var (view, start) = (Jigsaw.Camera.GetViewport(), Jigsaw.Scroll.GetPosition());
        tour.Wheel(OnTray, -3);
        tour.Seconds(1);
        Assert.Equal(start - 3 * 0.225f, Jigsaw.Scroll.GetPosition(), 0.01);
        Assert.Equal(view, Jigsaw.Camera.GetViewport());

        // Neither a run that could never end nor an empty one may lock the player out.
        Autoplay(correctly: 0, percent: 100);
        Autoplay(correctly: 100, percent: 0);
        Assert.False(Jigsaw.InputBlocker.IsBlocked);

        var all = Jigsaw.AllPieceIDsProvider.GetCount();
        Autoplay(correctly: 100, percent: 4);
        tour.Until(() => !Jigsaw.InputBlocker.IsBlocked, 200);
        tour.Seconds(1);
        Assert.Equal(all * 4 / 100, Jigsaw.PuzzleStateReader.GetTotalCount());
        Hold(tour, "played by itself");

        // What is placed in instant mode counts when the art is left.
        var open = Tray[0].PieceID;
        Jigsaw.InstantMode.ToggleMode(true);
        Jigsaw.Camera.OnTappedOnScreen.Invoke(Jigsaw.LabelPositionProvider.GetPosition(open));
        Node.FindComponents<Builder>()[0].Unload();
        Assert.Contains($"\"{open}\"", ProgressFile.Load("noodle_soup"));
    }

    [Fact]
    public void A_recorded_play_reaches_the_backend_and_is_replayed_from_there()
    {
        const string arguments = "--game jigsaw --developer --language de --art good_morning";
        using var tour = new Tour(arguments);
        try
        {
            Environment.SetEnvironmentVariable("ORVANE_JIGSAW_RECORDS_URL", tour.BackendAddress.ToString().TrimEnd('/'));
            var keys = new Backend.KeyRing(Path.Combine(tour.DataFolder, "keys.json"));
            Environment.SetEnvironmentVariable("ORVANE_JIGSAW_RECORDS_TOKEN", keys["GAMEPLAY_RECORDS"]);
            tour.Until(() => Node.FindComponents<ScrollItem>().Count > 0 && !Sight.Shows("LoadingScreenManager/Screen"));
            tour.Seconds(1);
            tour.Picture("in German");
            tour.Tap(Tour.Middle);
            tour.Seconds(1.5);
            for (var i = 0; i < 4; i++) Lay(tour);
            var laid = Jigsaw.PuzzleStateReader.GetAllFinishedPieces();
            Hold(tour, "held over a piece that lies", over: laid[^1]);

            // What has not arrived is sent again; only then its file goes.
            tour.Until(() =>
            {
                Jigsaw.PlayerGameplayRecorder.UnregisterAllFromRecord();
                Jigsaw.PlayerGameplayRecorder.Upload();
                return Directory.GetFiles(Path.Combine(PersistentData.Folder, "GameplayRecords")).Length == 0;
            });
            var database = new Backend.Database(Path.Combine(tour.DataFolder, "backend.db"));
            var record = database.Transact(rows => rows.Value<string>("SELECT data FROM gameplay_records WHERE category = 'good_morning'"))!;
            var plays = Directory.CreateDirectory(Path.Combine(tour.DataFolder, "plays")).FullName;
            File.WriteAllBytes(Path.Combine(plays, "play.zip"), Convert.FromBase64String(record));
            database.Close();

            Environment.SetEnvironmentVariable("ORVANE_JIGSAW_RECORDS_URL", null);
            Environment.SetEnvironmentVariable("ORVANE_JIGSAW_REPLAY", plays);
            tour.SwitchTo("second", arguments);
            tour.See("StopAutoplay");
            tour.Until(() => !Jigsaw.InputBlocker.IsBlocked, 60);
            tour.Seconds(1);
            tour.Picture("replayed");
            Assert.Equal(laid, Jigsaw.PuzzleStateReader.GetAllFinishedPieces());
        }
        finally
        {
            foreach (var name in (string[])["RECORDS_URL", "RECORDS_TOKEN", "REPLAY"]) Environment.SetEnvironmentVariable("ORVANE_JIGSAW_" + name, null);
        }
    }

    [Fact]
    public void A_drawing_of_ones_own_is_cut_and_opened()
    {
        var drawing = Path.Combine(Directory.CreateTempSubdirectory("orvane-drawing-").FullName, "good_morning.svg");
        File.WriteAllText(drawing, """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 500">
              <rect width="400" height="500" fill="#8FC7E8" /><circle cx="200" cy="200" r="110" fill="#F6C96C" />
              <rect y="360" width="400" height="140" fill="#6FA86B" />
            </svg>
            """);
        using var tour = new Tour($"--game jigsaw --art {drawing}");
        Begin(tour);
        Directory.Delete(Path.GetDirectoryName(drawing)!, recursive: true);
        Lay(tour);
        var package = GameWriter.Of("jigsaw")!.PackageName;
        Assert.False(File.Exists(Path.Combine(RemoteDataPaths.RemoteStoragePath, "art_good_morning", package)), "It took the place of the library's picture.");
    }

    internal static void OpenFromStudio(Tour tour)
    {
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Tap("StudioTabButton");
        tour.Tap("ArtTile#good_morning");
        tour.Tap("OpenArt");
    }

    private static void Autoplay(int correctly, int percent) => Jigsaw.RandomAutoplayerMode.PlayRandom(
        new Dictionary<string, int> { ["PlaceCorrectlyProbability"] = correctly, ["PercentagePiecesToPlay"] = percent, ["RandomSeed"] = 7 });

    private static void Begin(Tour tour)
    {
        tour.Until(() => Node.FindComponents<Builder>() is [{ Components: not null }]
            && Sight.Shows(Jigsaw.PuzzleStateReader.GetTotalCount() == 0 ? "Tap the board to begin" : "Tap the board to go on"));
        tour.WaitUntilGone("LoadingScreenManager/Screen");
        tour.Seconds(1);
        tour.Picture("the table");
        tour.Tap(Tour.Middle);
        tour.Seconds(1.5);
        Assert.False(Jigsaw.Scroll.IsHidden);
    }

    /// <summary>Pulls the board until the slot of a piece in the tray is in view.</summary>
    private static ScrollItem ItemInView(Tour tour)
    {
        var item = Tray.MinBy(item => Math.Abs(item.Position.X - OnTray.X))!;
        for (var pulls = 0; pulls < 8 && Aim(item.PieceID) is { X: < 40 or > 1040 } or { Y: < 430 or > 1600 }; pulls++)
            tour.Drag(Tour.Middle, Tour.Middle + Vector2.Clamp(Tour.Middle - Aim(item.PieceID), new Vector2(-450), new Vector2(450)), seconds: 0.1);
        return item;
    }

    private static void Lay(Tour tour)
    {
        var (item, count) = (ItemInView(tour), Jigsaw.PuzzleStateReader.GetTotalCount());
        var piece = item.PieceID;
        tour.Drag(OnTray with { X = item.Position.X }, Aim(piece));
        tour.Frames(4);
        Assert.False(Sight.Shows("Drag a piece to its number"), "She has just done it.");
        tour.Seconds(0.7);
        Assert.Equal(count + 1, Jigsaw.PuzzleStateReader.GetTotalCount());
        if (Jigsaw.PremiumShapeProvider.GetAllPremiumShapes() is not [var figure, ..] || !figure.Pieces.Contains(piece)) return;

        Assert.NotNull(Node.FindByName("AnimatedPath"));
        tour.Picture("the figure lights up");
    }

    /// <summary>In one leap from the tray, then outside the window and back: the piece stays in the hand.</summary>
    private static void Hold(Tour tour, string caption, PieceID? over = null)
    {
        var item = ItemInView(tour);
        var above = over is { } lying ? Aim(lying) + new Vector2(-70, 90) : Aim(item.PieceID) + new Vector2(0, 400);
        tour.Touch(OnTray with { X = item.Position.X }, TouchPhase.Began);
        foreach (var point in (Vector2[])[Tour.Middle, new(540, 1900), new(-200, 900), Tour.Middle, above])
        {
            tour.Touch(point, TouchPhase.Moved);
            tour.Frames(6);
        }

        Assert.Single(Node.FindComponents<Piece3DWithEffects>());
        tour.Picture(caption);
        tour.Touch(above, TouchPhase.Ended);
        tour.Seconds(1);
    }

    private static Vector2 Aim(PieceID piece) =>
        Jigsaw.Camera.TranslateWorldPositionToPixels(Jigsaw.SlotPositionProvider.GetSlotPosition(piece)) - PieceOffsetCalculator.GetPieceOffset();
}
