using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Brings the board nearer and moves it. The feeder stays where it is on the screen.</summary>
public interface IBoardZoom
{
    /// <summary>Whether wheel and fingers are heard; not after the last block.</summary>
    bool IsEnabled { get; set; }

    /// <summary>From then on the camera never sees more of board and feeder. Who was near is so again, over the same place.</summary>
    /// <param name="showAll">Moves the camera to where it sees both whole.</param>
    void TakeWholeView(Action showAll);

    /// <summary>Whoever holds a block and looks for its place brings the board nearer by the wheel, and keeps the back button for the block.</summary>
    bool IsBlockInHand { get; set; }

    /// <summary>The board follows the drag that has just begun to its end.</summary>
    Task DragBoard();

    Task ShowAll();
}

/// <inheritdoc cref="IBoardZoom"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class BoardZoom : OrvaneObject, IBoardZoom
{
    private const float GlideSeconds = 0.3f;

    /// <summary>Of the height of the whole view.</summary>
    private const float Nearest = 0.35f;

    [Inject] private readonly ICameraManipulator _camera = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _translator = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _feeder = null!;
    [Inject] private readonly IPuzzleContentStatsProvider _content = null!;
    [Inject] private readonly IBackButtonRegistrar _backButton = null!;
    [Inject] private readonly IGameplayDragEvents _dragEvents = null!;
    [Inject] private readonly IGameplayPinchEvents _pinchEvents = null!;
    [AutoDispose] private readonly ZoomOutOnBack zoomOutOnBack;
    private Vector3 whole;

    /// <summary>Of the screen's edges on the board, seen from an eye at the height of 1.</summary>
    private Rect edges;

    /// <summary>
    /// The place and height that the player has come near to, none for the whole view, and the eye that a window of another shape has made of it.
    /// While that stays as it is, the way back leads to their choice.
    /// </summary>
    private ((Vector3 Middle, float Height)? Chosen, Vector3 Fitted) pulled;

    private Tween? glide;
    private bool isDragging;

    public BoardZoom()
    {
        zoomOutOnBack = new ZoomOutOnBack(_backButton, Glide);
        _pinchEvents.OnPinching += CreateHandler<GameplayPinchInfo, GameplayPinchInfo>(Pinch);
        _dragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>((from, to) =>
        {
            if (isDragging) Pan(from, to);
        });
    }

    public bool IsEnabled { get; set; }

    public bool IsBlockInHand
    {
        get;
        set
        {
            field = value;
            FollowWithBackButton();
        }
    }

    private Vector3 Eye => _camera.GetPosition();

    /// <summary>Of the screen, on the board.</summary>
    private Vector3 Middle => _translator.ScreenToBoard(new ScreenPosition(Screen.Width / 2f, Screen.Height / 2f)).Position;

    public void TakeWholeView(Action showAll)
    {
        glide?.Kill();
        if (Eye != pulled.Fitted) pulled.Chosen = (zoomOutOnBack.IsOffered || IsBlockInHand) && Eye.Y < whole.Y ? (Middle, Eye.Y) : null;
        showAll();
        whole = Eye;
        var (low, high) = (At(Screen.Width / 2f, 0), At(Screen.Width / 2f, Screen.Height));
        var (left, right) = (At(0, Screen.Height / 2f), At(Screen.Width, Screen.Height / 2f));
        edges = Rect.FromCorners(new Vector2(left.X, low.Z), new Vector2(right.X, high.Z));
        _feeder.BoardAdjustingController.TakePlace();
        if (pulled.Chosen is var (middle, height)) MoveTo(middle + (whole - Middle) * (WithinHeights(height) / whole.Y));
        else FollowWithBackButton();
        pulled.Fitted = Eye;

        Vector3 At(float x, float y) => (_translator.ScreenToBoard(new ScreenPosition(x, y)).Position - whole) / whole.Y;
    }

    public async Task DragBoard()
    {
        isDragging = IsEnabled;
        await Async.WaitFor(_dragEvents.OnDragEnded);
        isDragging = false;
    }

    public Task ShowAll() => zoomOutOnBack.IsOffered ? Async.WaitFor(Glide()) : Task.CompletedTask;

    protected override void OnDispose()
    {
        glide?.Kill();
        base.OnDispose();
    }

    private Task Glide()
    {
        glide?.Kill();
        var arrival = new TaskCompletionSource();
        glide = Tween.To(() => Eye, MoveTo, whole, GlideSeconds).Ease(Easing.InOutQuad).OnKill(() => arrival.TrySetResult());
        return arrival.Task;
    }

    private void Pinch(GameplayPinchInfo before, GameplayPinchInfo now)
    {
        if (!IsEnabled || before.PinchDistance <= 0 || now.PinchDistance <= 0) return;

        glide?.Kill();
        var (center, eye) = (_translator.ScreenToBoard(now.PinchCenter).Position, Eye);
        var height = WithinHeights(eye.Y * before.PinchDistance / now.PinchDistance);
        MoveTo(center + (eye - center) * (height / eye.Y));
        Pan(before.PinchCenter, now.PinchCenter);
    }

    private float WithinHeights(float height) => Math.Clamp(height, Nearest * whole.Y, whole.Y);

    private void Pan(ScreenPosition from, ScreenPosition to) =>
        MoveTo(Eye + _translator.ScreenToBoard(from).Position - _translator.ScreenToBoard(to).Position);

    /// <summary>Nothing comes into view that the whole view does not show, and never only the table beside the board.</summary>
    private void MoveTo(Vector3 eye)
    {
        var (puzzle, middle) = (_content.GetPuzzleBounds(), eye.Y * edges.Center);
        eye.X = Math.Clamp(eye.X, puzzle.Min.X - middle.X, puzzle.Max.X - middle.X);
        eye.Z = Math.Clamp(eye.Z, puzzle.Min.Z - middle.Y, puzzle.Max.Z - middle.Y);
        var room = Math.Max(0, whole.Y - eye.Y);
        _camera.Move(new BoardPosition(
            Math.Clamp(eye.X, whole.X + room * edges.XMin, whole.X + room * edges.XMax),
            Math.Clamp(eye.Z, whole.Z + room * edges.YMin, whole.Z + room * edges.YMax), eye.Y));
        _feeder.BoardAdjustingController.FollowCamera(whole, Eye);
        FollowWithBackButton();
    }

    private void FollowWithBackButton()
    {
        if (!IsBlockInHand) zoomOutOnBack.Follow(Eye.Y < 0.999f * whole.Y);
    }
}
