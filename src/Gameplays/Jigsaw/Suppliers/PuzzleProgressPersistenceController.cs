using Orvane.Content;

namespace Orvane.Gameplays.Jigsaw;

public interface IJigsawProgressDataProvider
{
    void Save(string artID, string text);

    /// <summary>The empty text if nothing was saved.</summary>
    string Load(string artID);
}

[AutoRegister]
public sealed class JigsawProgressDataProvider : OrvaneObject, IJigsawProgressDataProvider, IProgressDataAvailability
{
    public static string GetArtProgressPath(string artID) => ProgressFile.PathOf(artID);

    public bool IsProgressDataAvailable(string artID) => ProgressFiles.Exists(GetArtProgressPath(artID));
    public void Save(string artID, string text) => ProgressFile.Save(artID, text);
    public string Load(string artID) => ProgressFile.Load(artID);
}

public interface IPuzzleProgressPersistenceReader
{
    List<PieceID> ReadAllFinishedPieces();
}

public interface IPuzzleProgressPersistenceSaver
{
    void Save(IEnumerable<PieceID> finishedPieces);
}

/// <summary>
/// Keeps the finished pieces of an art. Stored numbers that its package no longer has stay in the file, and out of the game. What lies
/// there of an art that was finished earlier may be somebody else's, and is left alone.
/// </summary>
public sealed class PuzzleProgressPersistenceController(string artID, BasicContentDataProvider content, bool wasFinished)
    : OrvaneObject, IPuzzleProgressPersistenceReader, IPuzzleProgressPersistenceSaver
{
    [Inject] private readonly IJigsawProgressDataProvider _dataProvider = null!;
    [AutoDispose] private readonly ProgressMap map = new();
    private List<PieceID> unknown = [];

    public List<PieceID> ReadAllFinishedPieces()
    {
        var stored = ProgressFile.Parse(artID, _dataProvider.Load(artID)).ToPieceIDs();
        unknown = [.. stored.Except(content.GetPieceIDs())];
        return [.. stored.Except(unknown)];
    }

    public void Save(IEnumerable<PieceID> finishedPieces)
    {
        if (wasFinished) return;

        HashSet<PieceID> laid = [.. finishedPieces];
        HashSet<PieceID> golden = [.. content.GetAllPremiumShapes().SelectMany(shape => shape.Pieces)];
        _dataProvider.Save(artID, ProgressFile.ToText(unknown.Concat(finishedPieces).Select(id => id.Value)));
        map.Save(artID, content.GetPuzzleBounds(),
            [.. content.GetPieceIDs().Select(id => new PlacedShape(content.GetMesh(id), content.GetSlotPosition(id), laid.Contains(id), golden.Contains(id)))]);
    }
}
