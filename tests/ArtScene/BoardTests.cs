using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.ArtScene.Tests;

public sealed class BoardTests : IDisposable
{
    private static readonly ScreenPosition Middle = new(540, 960);

    private readonly InterfaceWorld world = new();
    private readonly ICameraManipulator camera = Orl.Get<ICameraManipulator>()!;
    private readonly ICameraRigCoordinatesTranslator translator = Orl.Get<ICameraRigCoordinatesTranslator>()!;

    public BoardTests()
    {
        Orl.Get<IGameBoardCameraRigSetup>()!.Initialize(new Node("Camera").Add<Camera>());
        camera.Move(new BoardPosition(2, 3, 10));
        camera.Rotate(BoardQuaternion.Euler(90, 0, 0));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_top_of_the_screen_is_the_far_side_of_the_board()
    {
        AssertNear(new BoardPosition(2, 3, 2), translator.ScreenToBoard(Middle, 2));
        var corner = translator.ScreenToBoard(new ScreenPosition(1080, 1920));
        Assert.True(corner is { x: > 2, y: > 3 });
        Assert.Equal(1920, translator.BoardToScreen(corner).y, 0.1f);
    }

    [Theory]
    [InlineData(1, 2, -3)]
    [InlineData(0, 0, -1)]
    [InlineData(0, -1, 0)]
    public void The_camera_looks_where_it_is_told_to(float x, float y, float h)
    {
        var forward = new BoardVector(x, y, h);
        camera.Rotate(BoardQuaternion.LookRotation(forward, new BoardVector(0, 0, 1)));
        AssertNear(forward.normalized, camera.GetForwardVector());
    }

    [Theory]
    [InlineData(200, 400, 5)]
    [InlineData(200, 200, 10)]
    [InlineData(200, 0, 10)]
    [InlineData(0, 200, 10)]
    public void A_pinch_zooms_about_the_point_between_the_fingers(float from, float to, float height)
    {
        var (before, after) = (new ScreenPosition(300, 500), new ScreenPosition(350, 620));
        var held = translator.ScreenToBoard(from == to ? before : after);
        using var pinching = new BoardPinchingUtility();
        pinching.PinchBoard(new GameplayPinchInfo(from == to ? before : after, from), new GameplayPinchInfo(after, to));

        Assert.Equal(height, camera.GetPosition().h, 0.01f);
        AssertNear(held, translator.ScreenToBoard(after));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(5, true)]
    public void A_drag_counts_only_after_a_moment(int frames, bool counts)
    {
        var events = Orl.Get<IGameplayDragEvents>()!;
        var (end, held) = (new ScreenPosition(700, 800), translator.ScreenToBoard(Middle));
        using var drag = Orl.Get<IUseCaseProvider>()!.CreateInstance<IBoardDragUseCase>();
        var dragging = drag.DragBoard();
        for (var frame = 0; frame < frames; frame++) world.Host.Frame();
        events.OnDragging.Invoke(Middle, end);
        events.OnDragEnded.Invoke(end);

        Assert.Equal(counts ? end : null, world.Host.Run(dragging));
        AssertNear(held, translator.ScreenToBoard(counts ? end : Middle));
    }

    [Fact]
    public void The_board_follows_the_slowest_hand()
    {
        camera.Move(new BoardPosition(0, 0, 10));
        var held = translator.ScreenToBoard(Middle);
        using var dragging = new BoardDraggingUtility();
        for (var x = 0f; x < 60; x++) dragging.DragBoard(Middle + new ScreenVector(x, 0), Middle + new ScreenVector(x + 1, 0));
        AssertNear(held, translator.ScreenToBoard(Middle + new ScreenVector(60, 0)));
    }

    [Fact]
    public void A_third_finger_ends_a_pinch()
    {
        List<string> heard = [];
        using var pinch = new PinchInputController();
        pinch.OnPinchStarted += pinch.CreateHandler<GameplayPinchInfo>(info => heard.Add($"start {info.PinchDistance}"));
        pinch.OnPinching += pinch.CreateHandler<GameplayPinchInfo, GameplayPinchInfo>((from, to) => heard.Add($"{from.PinchDistance} to {to.PinchDistance}"));
        pinch.OnPinchEnded += pinch.CreateHandler<GameplayPinchInfo>(info => heard.Add($"end {info.PinchDistance}"));
        foreach (var fingers in new float[][] { [0, 10], [0, 20], [0, 30, 40] }) pinch.Pinch([.. fingers.Select(x => new ScreenFingerInfo(new Vector2(x, 0), null))]);
        pinch.EndPinch();

        Assert.Equal(["start 10", "10 to 20", "end 20"], heard);
    }

    [Fact]
    public void The_finish_swings_the_camera_over_the_middle()
    {
        camera.Rotate(BoardQuaternion.Euler(60, 0, 0));
        using var centering = Orl.Get<IUseCaseProvider>()!.CreateInstance<ICameraCenteringFinishAnimationUseCase>();
        world.Host.Run(centering.CenterCamera());

        AssertNear(new BoardPosition(0, 0, 0), translator.ScreenToBoard(Middle));
        Assert.Equal(10, camera.GetPosition().h);
    }

    [Fact]
    public void The_main_colours_of_a_picture_come_by_their_share()
    {
        var picture = new Texture(4, 1);
        picture.Fill(new Color(1, 0, 0));
        picture.SetPixel(0, 0, new Color(0, 0, 1));
        Assert.Equal([new Color(1, 0, 0), new Color(0, 0, 1)], new TextureColorsProvider(() => picture).GetColors());
    }

    [Fact]
    public void The_many_shades_of_a_sky_leave_room_for_the_other_colours()
    {
        var picture = new Texture(100, 10);
        for (var x = 0; x < 100; x++)
            for (var y = 0; y < 10; y++) picture.SetPixel(x, y, x < 10 ? new Color(0.9f, 0.2f, 0.1f) : new Color(0.2f + x * 0.004f, 0.6f + x * 0.002f, 0.8f));
        var colors = new TextureColorsProvider(() => picture).GetColors(4);
        Assert.Contains(colors, color => color.R > 0.8f);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");
}
