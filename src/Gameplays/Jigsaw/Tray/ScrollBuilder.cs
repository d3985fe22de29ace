namespace Orvane.Gameplays.Jigsaw;

/// <summary>The parts of the tray's template. Its world is the screen: one unit a pixel, from the lower left corner.</summary>
public sealed class ScrollDependencies : Component
{
    [Field] public Canvas Canvas { get; private set; } = null!;
    [Field] public Rectangle FooterRectTransform { get; private set; } = null!;
    [Field] public Rectangle ScrollInteractiveArea { get; private set; } = null!;
    [Field] public Camera ScrollCamera { get; private set; } = null!;
    [Field] public Node ScrollPiecesWaterfall { get; private set; } = null!;
    [Field] public Template ScrollItemTemplate { get; private set; } = null!;
}

public sealed class ScrollBuilder(
    ScrollDependencies parts, IUpdater updater, IInputRegistrar registrar, IPiece3DFactory pieces, IPieceLabelsProvider labels)
{
    public static IScroll BuildDisabled() => new DisabledScroll();

    public IScroll Build(IEnumerable<PieceID> notFinishedPieces)
    {
        var height = parts.FooterRectTransform.Height * parts.Canvas.ScaleFactor;
        List<ScrollItem> items = [.. notFinishedPieces.OrderBy(id => id.Value).Select(id => Spawn(id, height))];
        var position = new PositionController(parts.ScrollPiecesWaterfall, items);
        var row = new ItemsController(items, position, updater);
        var view = new ScrollViewController(parts, position);
        var movement = new MovementController(position, updater);
        return new ScrollFacade(row, position, view, movement, new ItemExtractionController(row, view), parts.ScrollInteractiveArea, registrar, updater);
    }

    private ScrollItem Spawn(PieceID id, float height)
    {
        var item = parts.ScrollItemTemplate.Instantiate<ScrollItem>(parts.ScrollPiecesWaterfall, $"ScrollItem_{id.Value}");
        var piece = pieces.Create(id);
        piece.Node.Name = "ScrollMesh";
        piece.SetLayer("UI");
        item.Initialize(piece, labels.GetLabel(id), height);
        return item;
    }
}
