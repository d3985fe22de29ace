using System.Numerics;
using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.CrossStitch;
using Orvane.Gameplays.GridPainting;
using Orvane.Services.DeviceInfo;
using Orvane.Toolkit;

namespace Orvane.Tours.Tests;

public class GridTour
{
    private static IPatternGrid Grid => Orl.Get<IPatternGrid>()!;
    private static IGameState State => Orl.Get<IGameState>()!;
    private static float Height => Orl.Get<ICameraManipulator>()!.GetPosition().h;

    [Fact]
    public void Diamonds_from_the_first_start_to_the_wall() => PlayTheFirstPicture("diamond");

    [Fact]
    public void Stitches_from_the_first_start_to_the_wall() => PlayTheFirstPicture("crossstitch");

    [Fact]
    public void Gems_near_and_far() => ZoomOverALargePicture("diamond");

    [Fact]
    public void Threads_near_and_far() => ZoomOverALargePicture("crossstitch");

    [Fact]
    public void Neither_a_damaged_package_nor_a_finish_that_was_cut_off_locks_a_picture()
    {
        using var tour = new Tour("--game diamond");
        WaitForTheBoard(tour);
        var (art, package) = (Orl.Get<IGameplaySceneDependencies>()!.OpenedArtID, Orl.Get<IGameplaySceneDependencies>()!.ContentPath);
        var whole = GameplayProgress.GetEmptyProgress(Grid.Width, Grid.Height);
        whole.Pixels.Fill(1);
        Orl.Get<IProgressSimulator>()!.Simulate(10);
        tour.Tap("BackButton");
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        GameplayProgress.SaveContentProgress(whole, art);
        File.WriteAllBytes(package, File.ReadAllBytes(package)[..160]);

        tour.Excuse("InvalidDataException");
        TapTile(tour, art);
        tour.Until(() => !File.Exists(package));
        tour.Seconds(3);
        tour.Picture("refused");

        tour.Restart();
        Open(tour, art);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
    }

    [Theory]
    [InlineData("diamond")]
    [InlineData("crossstitch")]
    public void On_a_strong_tablet_the_clue_finds_the_last_cells(string game)
    {
        using var tour = new Tour($"--game {game} --profile tablet --size 1200x1000 --language de --art koi_and_lily_pads");
        tour.Until(() => Orl.Has(typeof(Services.Monitors.IHardwareQualityChange)));
        Quality.Level = 2;
        WaitForTheBoard(tour);
        Assert.Equal(game == "diamond", Camera.Main!.IsHighRange);
        tour.Picture("overview");
        Assert.InRange(PlaceOf(new Cell(0, Grid.Height - 1)).Y / Screen.Height, 0.8f, 0.93f);
        tour.Tap(Tour.Middle);
        tour.Seconds(2);
        tour.Tap(Tour.Middle);

        // The chosen colour may be the last one, beyond which nothing scrolls.
        var colours = Node.FindByName("Colours")!.Rectangle!;
        tour.Wheel(new Vector2(Tour.Middle.X, colours.WorldBounds.Center.Y), 30);
        tour.Seconds(2);
        var (left, height) = (colours.AnchoredPosition.X, Height);
        tour.Wheel(new Vector2(Tour.Middle.X, colours.WorldBounds.Center.Y), -3);
        tour.Seconds(1);
        Assert.Equal((true, height), (colours.AnchoredPosition.X < left, Height));

        Orl.Get<IProgressSimulator>()!.Simulate(99);
        tour.Seconds(3);
        tour.Picture("nearly done");
        Assert.Equal(colours.Node.Children, colours.Node.Children.OrderBy(colour => colour.LocalPosition.X));
        tour.Tap("ClueButton");
        tour.Seconds(1);
        Assert.Contains(OpenCellsOfTheChosenColour(), cell => Vector2.Distance(PlaceOf(cell), Tour.Middle) < 40);
        tour.Picture("the clue");

        var art = Orl.Get<IUserState>()!.PlayableContent.AllItems.Find("koi_and_lily_pads")!;
        using var previews = Orl.Get<IUseCaseProvider>()!.CreateInstance<IGridPreviewProviderUseCase>();
        using var provider = previews.Create(art);
        var preview = provider.GetFinishedPreview(TextureSize.Normal, default);
        tour.Until(() => preview.Promise.IsCompleted);
        Assert.True(preview.Promise.Result.Success, preview.Promise.Result.ErrorMessage);
        preview.Promise.Result.loadedObject!.DestroyOwnedResources();
        preview.ResourceHandler.Release();

        Orl.Get<IProgressSimulator>()!.Simulate(100);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
        tour.Seconds(3);
        tour.Picture("finished");
        Assert.True(PlaceOf(new Cell(0, 0)).Y > 0.15f * Screen.Height, "The buttons cover the frame");

        var hung = Camera.Main.Position;
        Node.FindComponents<FinishWallView>()[0].Node.Send("PlayFullAnimation");
        tour.Seconds(1);
        tour.Picture("once more");
        tour.Seconds(6);
        Assert.Equal((true, true), (Vector3.Distance(hung, Camera.Main.Position) < 0.01f, Node.FindByName("Moulding")!.IsActive));
    }

    [Fact]
    public void Developers_paint_all_colours_with_a_broad_finger()
    {
        using var tour = new Tour("--game diamond --developer --art koi_and_lily_pads");
        WaitForTheBoard(tour);
        for (var lesson = 0; lesson < 2; lesson++)
        {
            tour.Tap(Tour.Middle);
            tour.Seconds(2);
        }
        tour.OpenPage("Grid");
        tour.Tap("Finish Any Color: OFF");
        tour.Tap("+");
        tour.Picture("the developers' panel");
        tour.Tap("CloseConsole");

        var chosen = Orl.Get<IColorSelection>()!.SelectedColor;
        var start = OpenCellsOfTheChosenColour().Select(PlaceOf).MinBy(place => Vector2.Distance(place, Tour.Middle));
        tour.Drag(start, start + new Vector2(0, 600), rest: 0);
        tour.Picture("all colours");
        Assert.Contains(Grid.GetOpaqueCells(), cell => Grid.IsPlaced(cell) && Grid.GetColor(cell) != chosen);

        // The values last as long as the process.
        tour.OpenPage("Grid");
        tour.Tap("Finish Any Color: ON");
        tour.Tap("Finger Radius: x2");
        tour.See("Finger Radius: x1(Default)");
    }

    [Fact]
    public void Whoever_has_a_pen_is_told_once_what_it_does()
    {
        using var tour = new Tour("--game crossstitch --developer --art koi_and_lily_pads");
        tour.Until(() => Orl.Has(typeof(IForceDeviceInfo)) && Orl.Has(typeof(IChangeApplePencilSettings)));
        Orl.Get<IForceDeviceInfoDebug>()!.IsSupportingApplePencilGen2 = true;
        Orl.Get<IChangeApplePencilSettings>()!.OnApplePenDetected();
        WaitForTheBoard(tour);
        for (var lesson = 0; lesson < 2; lesson++)
        {
            tour.Tap(Tour.Middle);
            tour.Seconds(2);
        }
        tour.See("ApplePencilTutorialGridPaintingPopup");
        tour.Seconds(1);
        tour.Picture("what the pen does");
        tour.Tap("ApplePencilTutorialGridPaintingPopup/Next");
        tour.WaitUntilGone("ApplePencilTutorialGridPaintingPopup");
        Assert.Equal(DoubleTapCustomAction.FocusToNearestShape, Orl.Get<IChangeApplePencilSettings>()!.GetCustomAction());
    }

    private static void SendThePattern(Tour tour)
    {
        tour.Tap(Node.FindByName("Extras")!.GetInChildren<Engine.Interface.Button>()!.Node);
        tour.See("ShareSheet");
        tour.See("SaveFile");
        tour.Picture("the pattern as a page");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ShareSheet");
    }

    private static void PlayTheFirstPicture(string game, [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        using var tour = new Tour($"--game {game}", name: name);
        WaitForTheBoard(tour);
        tour.Picture("the first lesson");
        tour.Tap("Header/SettingsButton");
        tour.Seconds(1);
        tour.Picture("the settings over the lesson");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CloseSettings");
        tour.Seconds(0.5);
        foreach (var cell in OpenCellsOfTheChosenColour().Take(11).ToList())
        {
            tour.Tap(PlaceOf(cell));
            tour.Seconds(State.FinishedCellsCount < 2 ? 1.2 : 0.1);
        }
        tour.See("Many at a stroke");
        tour.Seconds(1);
        tour.Picture("the second lesson");
        tour.Tap("OK");
        tour.Seconds(1);

        PaintUntil(tour, 0.5f);
        tour.Picture("half-way");
        var (art, done) = (Orl.Get<IGameplaySceneDependencies>()!.OpenedArtID, State.FinishedCellsCount);
        tour.Tap("BackButton");
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Seconds(2);
        tour.Tap("CollectionTile#first_strokes");
        tour.Seconds(2);
        tour.Picture("the collection");

        Open(tour, art);
        Assert.Equal(done, State.FinishedCellsCount);
        PaintUntil(tour, 1);
        tour.Seconds(0.8);
        tour.Picture("the wall comes");
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
        tour.Seconds(2);
        tour.Picture("finished");
        if (game == "crossstitch")
        {
            // Without its maps the cloth behind the stitches turns white.
            var cloth = Node.FindComponents<FabricCanvasView>()[0].GetActiveMaterial();
            Assert.All(["_AO_Map", "_Color_Map_Separate", "_Offset_Map"], map => Assert.False(cloth.GetTexture(map)!.IsDestroyed, map));
        }

        tour.See("NavigationOptionBar/Next picture");

        tour.Restart($"--game {game} --dark --language de");
        tour.Tap("LevelUpPopup/Ok");
        tour.Seconds(2);
        tour.Picture("the menu in the dark");
        Open(tour, art);
        tour.Seconds(8);
        tour.Picture("opened again");
        if (game == "crossstitch") SendThePattern(tour);
        tour.Tap("BackButton");
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
    }

    private static void Open(Tour tour, string art)
    {
        TapTile(tour, art);
        WaitForTheBoard(tour);
    }

    private static void TapTile(Tour tour, string art)
    {
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        if (!Sight.Shows($"ArtTile#{art}")) tour.Tap("CollectionTile#first_strokes");
        tour.Tap($"ArtTile#{art}");
        tour.Tap("OpenArt");
    }

    private static void ZoomOverALargePicture(string game, [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        using var tour = new Tour($"--game {game} --dark --art koi_and_lily_pads", name: name);
        WaitForTheBoard(tour);
        Orl.Get<IProgressSimulator>()!.Simulate(50);
        var (overview, done) = (Height, State.FinishedCellsCount);
        tour.Seconds(1);
        tour.Picture("from afar");

        tour.Tap(Tour.Middle + new Vector2(0, 150));
        tour.Seconds(2);
        Assert.Equal((16, done), (Height, State.FinishedCellsCount));
        tour.Tap(Tour.Middle);
        var next = OpenCellsOfTheChosenColour().MinBy(cell => Vector2.Distance(PlaceOf(cell), Tour.Middle));
        Orl.Get<IFocusCamera>()!.FocusCamera(next);
        tour.Seconds(1);
        tour.Drag(PlaceOf(next), PlaceOf(next + new Cell(3, 3)), rest: 0);
        tour.Picture("a stroke");
        tour.Seconds(0.2);

        tour.Wheel(Tour.Middle, -5);
        tour.Seconds(1);
        Assert.InRange(Height, 17, 70);
        tour.Picture("by the wheel");
        tour.Wheel(Tour.Middle, -30);
        tour.Seconds(2);
        Assert.Equal(overview, Height);

        Orl.Get<IProgressSimulator>()!.Simulate(100);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
        tour.Picture("finished");

        var eye = Camera.Main!.Position;
        using var sharing = new ShareTextureProvider();
        sharing.SetupGameplayCamera(Camera.Main, 0, 0);
        var photograph = sharing.GetTextureToShare();
        tour.Until(() => photograph.IsCompleted);
        Assert.True(photograph.Result.GetPixels().Distinct().Count() > 1000);
        Assert.Equal(eye, Camera.Main.Position);
    }

    private static void WaitForTheBoard(Tour tour)
    {
        tour.Until(() => Node.FindByName("GridPaintingScroll") != null && !Orl.Get<ILoadingScreenManager>()!.IsActive, seconds: 120);
        tour.Seconds(1.5);
    }

    private static IEnumerable<Cell> OpenCellsOfTheChosenColour() =>
        Grid.GetUnfinishedDiamondPositionsForColor(Orl.Get<IColorSelection>()!.SelectedColor);

    private static Vector2 PlaceOf(Cell cell) =>
        Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(cell)).Position;

    /// <summary>By fast strokes up the columns, each of which must leave no cell of its colour open.</summary>
    private static void PaintUntil(Tour tour, float progress)
    {
        while (State.FinishedCellsCount < progress * State.TotalDiamondsCount)
        {
            var first = OpenCellsOfTheChosenColour().First();
            var column = OpenCellsOfTheChosenColour().Where(cell => cell.X == first.X).ToList();
            if (column.Count == 1) tour.Tap(PlaceOf(first));
            else tour.Drag(PlaceOf(first), PlaceOf(column[^1]), seconds: 0.12, rest: 0);
            tour.Seconds(0.1);
            Assert.All(column, cell => Assert.True(Grid.IsPlaced(cell), $"{cell} is left open"));
        }
    }
}
