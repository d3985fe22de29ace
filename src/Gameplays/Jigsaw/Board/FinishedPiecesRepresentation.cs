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
public sealed class FinishedPiecesRepresentation(IPiece3DFactory factory, ISlotPositionProvider slots, IHolder holder, IUpdater updater)
    : IFinishedPiecesRepresentation
{
    public void AddPieces(IEnumerable<PieceID> pieces)
    {
        foreach (var id in pieces) AddPiece(id);
    }

    public void AddPiece(PieceID id)
    {
        var piece = factory.Create(id);
        piece.Position = slots.GetSlotPosition(id);
        holder.Add(piece);
    }

    public IFinishedPiecesAnimation CrateHideAnimation()
    {
        foreach (var piece in holder.GetItems()) piece.SetLayer("Default");
        return new HideAnimation(holder.GetItems(), updater);
    }

    public IFinishedPiecesAnimation CreateShowAnimation() => new ShowAnimation(holder.GetItems(), updater);

    public void HidePiece(PieceID id) => new HideAnimation(ObjectsOf(id), updater).Animate(0);

    public void ShowPiece(PieceID id) => new ShowAnimation(ObjectsOf(id), updater).Animate(0);

    private List<Piece3D> ObjectsOf(PieceID id) => holder.GetItems().FindAll(piece => piece.PieceID == id);
}

public static class FinishedPiecesRepresentationFactory
{
    public static IFinishedPiecesRepresentation Create(
        IEnumerable<PieceID> finishedPieces, IPiece3DFactory piece3DFactory, ISlotPositionProvider slotPositionProvider, IUpdater updater)
    {
        var pieces = new FinishedPiecesRepresentation(piece3DFactory, slotPositionProvider, Piece3DHolder.Create(), updater);
        pieces.AddPieces(finishedPieces);
        return pieces;
    }
}

public interface IHolder
{
    void Add(Piece3D piece);

    /// <summary>The list itself, which goes on growing.</summary>
    List<Piece3D> GetItems();
}

/// <summary>What it holds throws shade on the board.</summary>
public sealed class Piece3DHolder(Node holder) : IHolder
{
    private readonly List<Piece3D> _items = [];

    public static Piece3DHolder Create() => new(new Node("FinishedPuzzle"));

    public void Add(Piece3D piece)
    {
        piece.Node.SetParent(holder, keepWorldPlacement: true);
        piece.SetLayer("Piece");
        _items.Add(piece);
    }

    public List<Piece3D> GetItems() => _items;
}
