using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Every movement of a piece that is not the finger's.</summary>
public interface IBoardAnimations
{
    /// <summary>A piece has been placed, or all have been lifted for the timelapse.</summary>
    OrvaneEventSource OnBoardChanged { get; set; }

    /// <summary>Pieces that fell one after another have all landed.</summary>
    OrvaneEventSource OnRainEnded { get; set; }

    /// <summary>The piece lies at once; the task is that of the wave of light.</summary>
    Task PlacePieceAnimation(IPuzzlePieceComponent component);

    void PlaceStartPiecesAnimation(IReadOnlyList<IPuzzlePieceComponent> pieces, Action? onComplete);
    Task PlayTimelapse();
    Task PlaySinglePieceFeederReplenishAnimation(IPuzzlePieceComponent piece, BoardPosition destination);

    /// <param name="findDestination">Is asked all the way: the feeder goes with the camera.</param>
    Task PlayReturnToFeederAnimation(IPuzzlePieceComponent piece, Func<BoardPosition> findDestination);
}

/// <summary>For tools that tune the animations.</summary>
public interface IBoardAnimationManipulator
{
    /// <summary>Where a piece waits before it falls, seen from its slot.</summary>
    BoardVector StartOffset { get; set; }

    EasingType easingType { get; set; }
    float _fallDuration { get; set; }

    void SetSpeed(float value);
    void SetSize(float value);
    void SetStrenght(float value);
}

public enum EasingType { Linear = 0, EaseIn = 1, EaseOut = 2, EaseInOut = 3, EaseInSine = 4 }

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class BoardAnimationController : OrvaneObject, IBoardAnimations, IBoardAnimationManipulator
{
    private const float RiseSeconds = 0.1f, ReturnSeconds = 0.2f;

    private static readonly BoardVector FeederOffset = new(0, 0, -0.5f);

    private int glows;

    /// <summary>Those on the board, in the order in which they came there.</summary>
    public List<IPuzzlePieceComponent> PuzzlePieceComponents { get; } = [];

    public OrvaneEventSource OnBoardChanged { get; set; } = new();
    public OrvaneEventSource OnRainEnded { get; set; } = new();
    public BoardVector StartOffset { get; set; } = new(0, 1, 1);
    public EasingType easingType { get; set; } = EasingType.EaseInSine;

    /// <summary>Less than a frame: one piece lands in each.</summary>
    public float _fallDuration { get; set; } = 0.01f;

    public Task PlacePieceAnimation(IPuzzlePieceComponent component)
    {
        component.Controller.MoveTo(component.Controller.FinalBoardPosition);
        Lay(component);
        OnBoardChanged.Invoke();
        return Async.Run(() => PlayGlow(component.Controller));
    }

    public void PlaceStartPiecesAnimation(IReadOnlyList<IPuzzlePieceComponent> pieces, Action? onComplete) => Async.Run(async () =>
    {
        MoveToStartPosition(pieces);
        foreach (var piece in pieces) Lay(piece);
        await PuzzleRainAnimation(pieces);
        onComplete?.Invoke();
    });

    public async Task PlayTimelapse()
    {
        MoveToStartPosition(PuzzlePieceComponents);
        OnBoardChanged.Invoke();
        await Async.DelayFrame();
        await PuzzleRainAnimation(PuzzlePieceComponents);
    }

    public Task PlaySinglePieceFeederReplenishAnimation(IPuzzlePieceComponent piece, BoardPosition destination) =>
        SinglePuzzleRainAnimation(piece.Controller, RiseSeconds, destination + FeederOffset, () => destination);

    public Task PlayReturnToFeederAnimation(IPuzzlePieceComponent piece, Func<BoardPosition> findDestination) =>
        SinglePuzzleRainAnimation(piece.Controller, ReturnSeconds, piece.Controller.Position, findDestination);

    public void SetSpeed(float value) => PuzzlePieceComponents.FirstOrDefault()?.Controller.SetSpeed(value);
    public void SetSize(float value) => PuzzlePieceComponents.FirstOrDefault()?.Controller.SetSize(value);
    public void SetStrenght(float value) => PuzzlePieceComponents.FirstOrDefault()?.Controller.SetStrenght(value);

    private void Lay(IPuzzlePieceComponent piece)
    {
        piece.Controller.FinalizeOnBoard();
        PuzzlePieceComponents.Add(piece);
    }

    private void MoveToStartPosition(IReadOnlyList<IPuzzlePieceComponent> pieces)
    {
        foreach (var piece in pieces) piece.Controller.MoveTo(piece.Controller.FinalBoardPosition + StartOffset);
    }

    private async Task PuzzleRainAnimation(IReadOnlyList<IPuzzlePieceComponent> pieces)
    {
        foreach (var piece in pieces)
            await SinglePuzzleRainAnimation(piece.Controller, _fallDuration, piece.Controller.Position, () => piece.Controller.FinalBoardPosition);
        OnRainEnded.Invoke();
    }

    private async Task SinglePuzzleRainAnimation(IPuzzlePieceController piece, float duration, BoardPosition start, Func<BoardPosition> findDestination)
    {
        for (var began = GameTime.Now; GameTime.Now < began + duration; await Async.DelayFrame())
            piece.MoveTo(BoardPosition.Lerp(start, findDestination(), CalculateEasing((float)(GameTime.Now - began) / duration)));
        piece.MoveTo(findDestination());
    }

    /// <summary>There is one wave at a time: a newer one takes the material over.</summary>
    private async Task PlayGlow(IPuzzlePieceController piece)
    {
        var glow = ++glows;
        piece.SetStartPosition(new Vector4(-piece.FinalBoardPosition.x, -piece.FinalBoardPosition.y, 0, 0));
        for (var time = 0f; time < 1 && glow == glows; await Async.DelayFrame()) piece.SetProgress(time += GameTime.Delta);
        if (glow == glows) piece.SetProgress(0);
    }

    private float CalculateEasing(float t) => easingType switch
    {
        EasingType.EaseIn => t * t * (3 - 2 * t),
        EasingType.EaseOut => Easing.OutQuad.Apply(t),
        EasingType.EaseInOut => Easing.InOutQuad.Apply(t),
        EasingType.EaseInSine => Easing.InSine.Apply(t),
        _ => t,
    };
}
