namespace Orvane.Gameplays.Jigsaw;

/// <summary>The parts of the tray's template.</summary>
public sealed class ScrollDependencies : Component
{
    [Field] private Canvas canvas = null!;
    [Field] private Rectangle footerRectTransform = null!;
    [Field] private Rectangle scrollInteractiveArea = null!;
    [Field] private Camera scrollCamera = null!;
    [Field] private ScrollCameraAdjuster scrollCameraAdjuster = null!;
    [Field] private Node scrollPiecesWaterfall = null!;
    [Field] private Template scrollItemTemplate = null!;
    [Field] private StartHint hint = null!;

    public ScrollDependenciesContainer Container =>
        new(canvas, footerRectTransform, scrollCamera, scrollCameraAdjuster, scrollPiecesWaterfall, scrollItemTemplate, scrollInteractiveArea, hint);
}

public sealed record ScrollDependenciesContainer(
    Canvas Canvas, Rectangle FooterRectTransform, Camera Camera, ScrollCameraAdjuster ScrollCameraAdjuster, Node PiecesHolder,
    Template ScrollItemTemplate, Rectangle InteractiveArea, StartHint Hint)
{
    /// <summary>Pixels for each unit of the canvas.</summary>
    public float ScaleFactor { get; } = Canvas.ScaleFactor;
}

public sealed record InputDependencies(IInputRegistrar InputRegistrar, Rectangle InteractableAreaRect);

public sealed record SuppliersDependencies(ITimeProvider TimeProvider, IUpdater Updater, InputDependencies Input, IPiece3DFactory Piece3DFactory);

public sealed record ContentDependencies(
    IReadOnlyList<PieceID> NotFinishedPieces, IPieceLabelsProvider PieceLabelsProvider, IContentStatsProvider ContentStatsProvider);

/// <summary>Makes the screen the tray's world: one unit a pixel, from the lower left corner.</summary>
public sealed class ScrollCameraAdjuster : Component
{
    [Field] private Camera scrollCamera = null!;

    public void Adjust() => (scrollCamera.Size, scrollCamera.Position) = (Screen.Height / 2f, new Vector3(Screen.Size / 2, 0));
}
