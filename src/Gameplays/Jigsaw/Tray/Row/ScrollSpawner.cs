namespace Orvane.Gameplays.Jigsaw;

/// <summary>Fills the tray's holder with a row of items, which starts at the left edge.</summary>
/// <param name="height">Of the row, in pixels.</param>
public sealed class ScrollSpawner(Node piecesHolder, IReadOnlyList<PieceID> pieces, PiecesSpawner piecesSpawner, float height)
{
    public IScrollContainer Spawn()
    {
        var (items, converter) = (piecesSpawner.Generate(pieces), new FromScreenToUnitsConverter());
        var container = piecesHolder.Add<ScrollContainer>();
        var itemsController = new ItemsController(items, new ScrollDimensionProvider(container), converter);
        AdjustStartingHorizontalOffset(items[0]);
        container.Initialize(itemsController, new PositionController(piecesHolder, itemsController, converter, height));
        return container;
    }

    private void AdjustStartingHorizontalOffset(IScrollItem first) => piecesHolder.LocalPosition = piecesHolder.LocalPosition with { X = first.GetRect().Width / 2 };
}

public sealed class PiecesSpawner(SinglePieceSpawner spawner)
{
    public List<IScrollItem> Generate(IEnumerable<PieceID> pieces) => [.. pieces.Select(spawner.Spawn)];
}

/// <param name="scrollHeight">In pixels.</param>
public sealed class SinglePieceSpawner(Node piecesHolder, Template itemTemplate, float scrollHeight, IPiece3DFactory pieces, IPieceLabelsProvider labels)
{
    public IScrollItem Spawn(PieceID id)
    {
        var item = itemTemplate.Instantiate<ScrollItem>(piecesHolder, $"ScrollItem_{id.Value}");
        var piece = pieces.Create(id);
        piece.Node.Name = "ScrollMesh";
        piece.SetLayer("UI");
        item.Initialize(piece, labels.GetLabel(id), scrollHeight);
        return item;
    }
}
