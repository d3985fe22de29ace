namespace Orvane.Gameplays.Jigsaw;

/// <summary>Owns a piece for as long as it is held, and keeps it under a point of the screen.</summary>
public sealed class SinglePieceController
{
    private static readonly Vector3 OffBoard = new(0, 0, -5);

    private readonly Piece3DWithEffects _piece3DWithEffects;
    private readonly IPositionCalculator _positionCalculator;
    private readonly Vector2 spawnPoint;
    private Vector2 screenPosition;

    public SinglePieceController(Piece3DWithEffects piece, IPositionCalculator positionCalculator, Vector2 screenPosition)
    {
        (_piece3DWithEffects, _positionCalculator, spawnPoint, this.screenPosition) = (piece, positionCalculator, screenPosition, screenPosition);
        MoveTo(SpawnPosition);
    }

    /// <summary>Where it came out of the tray, as the camera and the window are now.</summary>
    public Vector3 SpawnPosition => _positionCalculator.TryCalculate(Vector2.Min(spawnPoint, Screen.Size)) ?? OffBoard;

    public PieceID PieceID => _piece3DWithEffects.PieceID;
    public Vector3 Position => _piece3DWithEffects.Position;

    public void Move(Vector2 screenPosition)
    {
        this.screenPosition = screenPosition;
        StayUnderFinger();
    }

    /// <summary>After a move of the camera.</summary>
    public void StayUnderFinger() => MoveTo(_positionCalculator.TryCalculate(screenPosition));

    /// <param name="screenPosition">Without one it is dropped where it is.</param>
    public void Dropped(Vector2? screenPosition)
    {
        if (screenPosition is { } point) Move(point);
        Tween.KillAll(_piece3DWithEffects.Piece3DTransform);
    }

    public void Clear()
    {
        // It would be drawn once more, beside the copy that flies already.
        _piece3DWithEffects.Node.SetActive(false);
        EngineObject.Destroy(_piece3DWithEffects.Node);
    }

    private void MoveTo(Vector3? position) => _piece3DWithEffects.Position = position ?? Position;
}

/// <summary>Finds the place at which a piece hovers under a point of the screen.</summary>
public interface IPositionCalculator
{
    Vector3? TryCalculate(Vector2 screenPosition);
}

public sealed class PositionCalculator(ICameraProjectFunctions camera, int layerMask, float distanceOverPuzzle) : IPositionCalculator
{
    private readonly ICameraProjectFunctions _camera = camera ?? throw new ArgumentNullException(nameof(camera));

    public Vector3? TryCalculate(Vector2 screenPosition) =>
        Rays.Cast(_camera.ScreenPointToRay(screenPosition), layerMask) is { } hit ? hit.Point with { Y = distanceOverPuzzle } : null;
}

/// <summary>How the putting down of a piece went. Only one that was put has a position.</summary>
public readonly struct PutData(PieceID pieceID, bool putResult, Vector3 position = default)
{
    public PieceID PieceID => pieceID;
    public bool PutResult => putResult;

    public Vector3 GetPosition() => putResult ? position : throw new ArgumentException($"Piece {pieceID} was not put down.");
}
