using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public interface IScreenAnalyzer : IDisposable
{
    /// <summary>None when no corner of the area lies over the picture.</summary>
    bool? IsAnyUnfinishedPiecesOnScreen(Color color, Rect safeArea);
}

[AutoRegisterUseCase]
public sealed class ScreenAnalyzer : OrvaneUseCase, IScreenAnalyzer
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _coordinatesTranslator = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    public bool? IsAnyUnfinishedPiecesOnScreen(Color color, Rect safeArea)
    {
        var corners = _cameraManipulator.GetCorners(safeArea)
            .ConvertAll(corner => _boardPositionProvider.GetPixelPosition(_coordinatesTranslator.ScreenToBoard(corner)));
        if (corners.TrueForAll(corner => corner is null)) return null;

        var (minX, maxX) = ((corners[1] ?? corners[0])?.X ?? 0, (corners[3] ?? corners[2])?.X ?? _patternGrid.Width);
        var (minY, maxY) = ((corners[3] ?? corners[0])?.Y ?? 0, (corners[2] ?? corners[1])?.Y ?? _patternGrid.Height);
        foreach (var (index, corner) in corners.Index()) OVL.Debug($"positions {index} {corner}");
        OVL.Debug($"minX: {minX}, maxX: {maxX}, minY: {minY}, maxY: {maxY}");
        return _patternGrid.GetUnfinishedDiamondPositionsForColor(color)
            .Exists(cell => cell.X > minX && cell.X < maxX && cell.Y > minY && cell.Y < maxY);
    }
}
