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
    private readonly LinkedHashSet<PieceID> finished = new();
    private readonly PuzzleProgressCalculator calculator;

    public PuzzleStateController(int allPiecesCount, IEnumerable<PieceID> finishedPieces)
    {
        calculator = new PuzzleProgressCalculator(allPiecesCount);
        foreach (var id in finishedPieces) SetFinishedPiece(id);
    }

    public OrvaneEventSource<PieceID> OnPiecePlacedInSlot { get; set; } = new();

    public void SetFinishedPiece(PieceID id)
    {
        finished.Add(id);
        OnPiecePlacedInSlot.Invoke(id);
    }

    public List<PieceID> GetAllFinishedPieces() => finished.GetValue();
    public float GetProgress() => calculator.CalculateProgress(finished.GetCount());
    public bool IsFinished() => MathMethods.Approximately(GetProgress(), 1);
    public int GetTotalCount() => finished.GetCount();
}

public sealed class PuzzleProgressCalculator(float allPiecesCount)
{
    public float CalculateProgress(int finishedCount) => finishedCount / allPiecesCount;
}

/// <summary>A set that remembers the order in which it was filled.</summary>
public sealed class LinkedHashSet<T>
{
    private readonly HashSet<T> members = [];
    private readonly List<T> order = [];

    public void Add(T value) => order.Add(members.Add(value) ? value : throw new SanityException($"You try to add duplicate value: {value}!"));

    public List<T> GetValue() => [.. order];
    public int GetCount() => order.Count;
}
