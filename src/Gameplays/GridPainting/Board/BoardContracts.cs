using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>What lies under the gems or stitches, and is hit by the pointer.</summary>
public interface ISymbolsCanvasComponent : IDisposable
{
    ISymbolsCanvasController SymbolsCanvasController { get; }
}

public interface ISymbolsCanvasController
{
    /// <summary>Whether the sheet lists the colours with their numbers.</summary>
    bool HasLegend { get; }

    /// <summary>Comes first, and once.</summary>
    void CreateCanvas();

    /// <summary>The middle of cell (0, 0).</summary>
    BoardPosition GetPosition();

    void SelectColor(Color color);

    /// <summary>Of the picture, without its margin.</summary>
    Bounds GetBounds();

    /// <summary>Of the whole sheet, with its margin and what is printed there: the player sees it first.</summary>
    Bounds GetSheetBounds();

    void DisableCanvas();

    void AlignProps(IPropAligner aligner);
}

/// <summary>The gems or stitches.</summary>
public interface IElementsOnBoardComponent : IDisposable
{
    IElementsOnBoardController ElementsOnBoardController { get; }
}

public interface IElementsOnBoardController
{
    Vector3 FlatMapPosition { get; }

    void BindSymbolsCanvas(ISymbolsCanvasController canvas);

    void SetupBoard(Vector3 startPosition, bool isFinished);

    /// <summary>Hangs the flat map into a frame.</summary>
    /// <param name="newParent">The frame.</param>
    /// <param name="position">In the frame.</param>
    /// <param name="moireMix">From 0 to 1, how long small cells keep their detail before they become plain beads.</param>
    /// <param name="moireFarMultiplayer">How strongly those beads stand out; 1 on the table.</param>
    void PrepareForFinishAnimation(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer);

    void PlaceElement(Cell cell);

    void DisableBoard();
}

public interface IFinishAnimationUseCase : IGameplayFinishAnimation
{
    Task PlayFinishAnimation(IElementsOnBoardComponent board);
}
