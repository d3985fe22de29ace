namespace Orvane.Gameplays.Jigsaw;

public interface IFinishedPiecesRepresentation
{
    /// <summary>Takes the pieces off the layer that throws shade, for good.</summary>
    IFinishedPiecesAnimation CrateHideAnimation();

    IFinishedPiecesAnimation CreateShowAnimation();
    void HidePiece(PieceID id);
    void ShowPiece(PieceID id);
    void AddPiece(PieceID id);
}

/// <summary>The pieces that lie in their slots, in the order in which they were laid.</summary>
public sealed class FinishedPiecesRepresentation : IFinishedPiecesRepresentation
{
    private readonly Node _holder = new("FinishedPuzzle");
    private readonly List<Piece3D> _items = [];
    private readonly IPiece3DFactory _piece3DFactory;
    private readonly ISlotPositionProvider _slotPositionProvider;
    private readonly IUpdater _updater;

    public FinishedPiecesRepresentation(IEnumerable<PieceID> finishedPieces, IPiece3DFactory factory, ISlotPositionProvider slots, IUpdater updater)
    {
        (_piece3DFactory, _slotPositionProvider, _updater) = (factory, slots, updater);
        foreach (var id in finishedPieces) AddPiece(id);
    }

    public void AddPiece(PieceID id)
    {
        var piece = _piece3DFactory.Create(id);
        piece.Node.SetParent(_holder);
        piece.Position = _slotPositionProvider.GetSlotPosition(id);
        piece.SetLayer("Piece");
        _items.Add(piece);
    }

    public IFinishedPiecesAnimation CrateHideAnimation()
    {
        foreach (var piece in _items) piece.SetLayer("Default");
        return new HideAnimation(_items, _updater);
    }

    public IFinishedPiecesAnimation CreateShowAnimation() => new ShowAnimation(_items, _updater);

    public void HidePiece(PieceID id) => new HideAnimation(_items.FindAll(piece => piece.PieceID == id), _updater).Animate(0);

    public void ShowPiece(PieceID id) => new ShowAnimation(_items.FindAll(piece => piece.PieceID == id), _updater).Animate(0);
}
