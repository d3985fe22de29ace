namespace Orvane.Gameplays.Jigsaw;

public interface IPuzzleStateReader
{
    OrvaneEventSource<PieceID> OnPiecePlacedInSlot { get; set; }

    /// <summary>In the order in which they were finished.</summary>
    List<PieceID> GetAllFinishedPieces();

    float GetProgress();
    bool IsFinished();

    /// <summary>The number of finished pieces.</summary>
    int GetTotalCount();
}

public interface IPuzzleStateModifier
{
    void SetFinishedPiece(PieceID id);
}

/// <summary>Which pieces lie in their slots.</summary>
public sealed class PuzzleStateController : IPuzzleStateReader, IPuzzleStateModifier
{
    private readonly List<PieceID> finished = [];
    private readonly int allPiecesCount;

    public PuzzleStateController(int allPiecesCount, IEnumerable<PieceID> finishedPieces)
    {
        this.allPiecesCount = allPiecesCount;
        foreach (var id in finishedPieces) SetFinishedPiece(id);
    }

    public OrvaneEventSource<PieceID> OnPiecePlacedInSlot { get; set; } = new();

    public void SetFinishedPiece(PieceID id)
    {
        if (finished.Contains(id)) throw new SanityException($"You try to add duplicate value: {id}!");

        finished.Add(id);
        OnPiecePlacedInSlot.Invoke(id);
    }

    public List<PieceID> GetAllFinishedPieces() => [.. finished];
    public float GetProgress() => (float)finished.Count / allPiecesCount;
    public bool IsFinished() => finished.Count == allPiecesCount;
    public int GetTotalCount() => finished.Count;
}
