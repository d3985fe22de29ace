using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Pulls a dragged piece towards its slot. Distances count the height at which it is held.</summary>
public sealed class PieceSnapper(BoardPosition slotPosition)
{
    public const float SnapRadius = 0.1f;

    private const float VELOCITY_TIME_WINDOW = 0.5f;

    private readonly Queue<(double Time, BoardPosition Position)> _previousPositions = new(64);
    private (double Time, BoardPosition Position) _lastKnownPosition;
    private bool _hasSnapped;

    /// <summary>The piece has come near its slot for the first time.</summary>
    public OrvaneEventSource OnPieceSnapped { get; set; } = new();

    public void UpdatePosition(BoardPosition position)
    {
        while (_previousPositions.TryPeek(out var oldest) && GameTime.UnscaledNow - oldest.Time > VELOCITY_TIME_WINDOW) _previousPositions.Dequeue();
        _previousPositions.Enqueue(_lastKnownPosition = (GameTime.UnscaledNow, position));
        if (_hasSnapped || BoardPosition.Distance(slotPosition, position) >= SnapRadius) return;

        _hasSnapped = true;
        OnPieceSnapped.Invoke();
    }

    /// <summary>The whole way within half the radius, and less and less up to its edge.</summary>
    public BoardVector GetOffset(BoardPosition position)
    {
        var way = slotPosition - position;
        return (way - way.height) * Math.Clamp(2 * (SnapRadius - way.magnitude) / SnapRadius, 0, 1);
    }

    public float GetHoverVelocity() => _previousPositions.TryPeek(out var oldest) && _lastKnownPosition.Time > oldest.Time
        ? BoardPosition.Distance(oldest.Position, _lastKnownPosition.Position) / (float)(_lastKnownPosition.Time - oldest.Time) * VELOCITY_TIME_WINDOW
        : 0;
}
