using Orvane.ArtScene;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.BlockJigsaw;
using Orvane.Tests;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Puzzles.Tests;

public sealed class BlocksTests : OpenedScene
{
    private const string Id = "good_morning";

    private static string Package => Path.Combine(PersistentData.Folder, "zipFile.epjd");

    private static IEnumerable<IPuzzlePieceController> Waiting =>
        Orl.Get<IPuzzlePieces>()!.OfferedPieces.Select(piece => Orl.Get<IPuzzlePiecesFactory>()!.Get(piece)!.Controller);

    public BlocksTests()
    {
        (Device.Game, Assets.Variant) = ("blockjigsaw", "BlockJigsaw");
        Files.Write(Package, Program.Library.Get("blockjigsaw", $"art_{Id}/zipFile.epjd").Result!);
        Start();
        // Nobody is asked which hand holds the phone.
        Input.IsMouse = true;
    }

    [Theory]
    [InlineData(600, 0, 1)]
    [InlineData(1600, -1, 0)]
    public void The_near_board_cannot_be_pulled_out_of_sight(int width, int right, int up)
    {
        Screen.Fit(DeviceProfile.For(width, 1000));
        Open("ArtSceneBlockJigsaw", Id, Package);
        Host.Seconds(1);
        var puzzle = Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds();
        Input.ReportPointer(OnScreen(puzzle.Center));
        Input.ReportWheel(new Vector2(0, 9));
        Host.Seconds(1);

        var (from, way) = (Screen.Size / 2, new Vector2(right, up) * 0.4f * Screen.Size);
        for (var pull = 0; pull < 6; pull++)
        {
            Touch(from, TouchPhase.Began);
            for (var step = 1; step <= 4; step++) Touch(from + way * step / 4, TouchPhase.Moved);
            Touch(from + way, TouchPhase.Ended);
        }

        var (low, high) = (OnScreen(puzzle.Min), OnScreen(puzzle.Max));
        Assert.True(high.X > 0.4f * Screen.Width && low.Y < 0.6f * Screen.Height, $"{low} to {high}");
    }

    [Theory]
    [InlineData(600, false, true)]
    [InlineData(600, true, false)]
    [InlineData(1600, false, false)]
    public void Only_who_holds_a_phone_finds_the_choice_of_hands_in_the_settings(int width, bool isMouse, bool isOffered)
    {
        Input.IsMouse = isMouse;
        Screen.Fit(DeviceProfile.For(width, 1000));
        using var entry = new InputSchemeSettings();
        Assert.Equal(isOffered, entry.ShouldOptionBeActive().Value);
    }

    [Theory]
    [InlineData(540)]
    [InlineData(700)]
    [InlineData(790)]
    [InlineData(810)]
    [InlineData(1600)]
    public void The_feeder_lies_beside_the_puzzle_and_wholly_in_the_window(int width)
    {
        Screen.Fit(DeviceProfile.For(width, 1000));
        Open("ArtSceneBlockJigsaw", Id, Package);
        Host.Seconds(1);

        var puzzle = Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds();
        var sheet = new Vector3(0.04f, 0, 0.04f);
        var (low, high) = Feeder;
        Assert.True(low.X > 0 && low.Y > 0 && high.X < Screen.Width && high.Y < Screen.Height, $"{low} to {high}");
        Assert.True(high.Y < OnScreen(puzzle.Min - sheet).Y || low.X > OnScreen(puzzle.Max + sheet).X, $"{low} to {high} over {puzzle}");

        // In whichever place the largest block waits, it lies on the card.
        var feeder = Node.FindComponents<PuzzlePiecesFeederView>()[0];
        var card = feeder.Card.Get<MeshRenderer>()!.WorldBounds;
        var block = Orl.Get<IPuzzleContentStatsProvider>()!.GetMaximumBoundingBox() / 2 * Node.FindComponents<PuzzlePieceView>().Min(static view => view.Node.LocalScale.X);
        foreach (var place in feeder.SpawnPoints)
        {
            var room = 0.8f * card.Extents - Vector3.Abs(place.Position - card.Center);
            Assert.True(block.X <= room.X && block.Y <= room.Z, $"{place.Name}: {block} in {room}");
        }
    }

    [Theory]
    [InlineData(950)]
    [InlineData(1600)]
    public void What_a_player_has_come_near_to_is_not_hidden_by_the_feeder_of_a_wider_window(int width)
    {
        Open("ArtSceneBlockJigsaw", Id, Package);
        Host.Seconds(1);
        Input.ReportPointer(OnScreen(Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds().Center));
        Input.ReportWheel(new Vector2(0, 3));
        Host.Seconds(1);
        var (eye, corner) = (Camera.Main!.Position, Feeder.High + new Vector2(0, 0.06f * Screen.Height));
        var seen = Orl.Get<ICameraRigCoordinatesTranslator>()!.ScreenToBoard(new ScreenPosition(corner)).Position;

        Pull(DeviceProfile.For(width, 1000));
        var (place, feeder) = (OnScreen(seen), Feeder);
        Assert.True(place.Y > feeder.High.Y || place.X < feeder.Low.X, $"{place} behind {feeder}");
        Pull(DeviceProfile.Phone);
        Assert.Equal(eye, Camera.Main!.Position, (a, b) => Vector3.Distance(a, b) < 0.001f);
    }

    [Fact]
    public void A_block_stays_under_the_pointer_when_the_window_takes_another_shape()
    {
        Open("ArtSceneBlockJigsaw", Id, Package);
        Host.Seconds(1);
        var block = Waiting.First();
        var from = OnScreen(block.Position);
        Touch(from, TouchPhase.Began);
        for (var step = 1; step <= 5; step++) Touch(from + new Vector2(0, 60 * step), TouchPhase.Moved);

        Pull(DeviceProfile.For(1920, 1080));
        // Far from any slot.
        var place = new Vector2(100, Screen.Height / 2f);
        Touch(place, TouchPhase.Moved);
        Assert.Equal(place, OnScreen(block.Position), (a, b) => Vector2.Distance(a, b) < 2);

        Touch(place, TouchPhase.Ended);
        Host.Seconds(1);
        Assert.Equal(Waiting.Last().Position.x, block.Position.x, 0.001f);
    }

    [Theory]
    [InlineData(0.2)] // the camera is on its way
    [InlineData(5)]
    public void A_finished_picture_that_is_opened_again_stays_in_the_middle(double seconds)
    {
        Open("ArtSceneBlockJigsaw", Id, Package, wasFinished: true);
        Host.Seconds(seconds);
        Pull(DeviceProfile.For(1600, 1000));
        Host.Seconds(5);
        Assert.Equal(Screen.Width / 2f, OnScreen(Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds().Center).X, 1f);
    }

    private void Pull(DeviceProfile window)
    {
        Screen.Fit(window);
        Gameplay.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new(Vector2.Zero, Screen.Size), HasAdditionalBottomLimitations: true));
    }

    /// <summary>Its corners on the screen. The card takes four fifths of its plane.</summary>
    private static (Vector2 Low, Vector2 High) Feeder =>
        Node.FindComponents<PuzzlePiecesFeederView>()[0].Card.Get<MeshRenderer>()!.WorldBounds is var card
            ? (OnScreen(card.Center - 0.8f * card.Extents), OnScreen(card.Center + 0.8f * card.Extents))
            : default;

    private static Vector2 OnScreen(Vector3 place) => Camera.Main!.WorldToScreen(place).AsVector2();
}
