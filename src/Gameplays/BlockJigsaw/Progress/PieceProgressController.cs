using Orvane.Content;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IBLockJigsawProgressDataProvider
{
    void Save(string artID, string data);

    /// <summary>The empty text if nothing was saved.</summary>
    string Load(string artID);
}

[AutoRegister]
public sealed class BlockJigsawProgressDataProvider : OrvaneObject, IProgressDataAvailability, IBLockJigsawProgressDataProvider
{
    public bool IsProgressDataAvailable(string artID) => ProgressFiles.Exists(ProgressFile.PathOf(artID));
    public void Save(string artID, string data) => ProgressFile.Save(artID, data);
    public string Load(string artID) => ProgressFile.Load(artID);
}

public interface IProgressSetUp
{
    void Initialize(string artID, bool isArtFinishedBeforeOpened);
}

public interface IPieceProgressLoader
{
    IEnumerable<int> Load();
}

public interface IPieceProgressSave
{
    void Save();
}

/// <summary>
/// Keeps the placed pieces of the open art. Stored numbers that its package no longer has stay in the file and out of the game; the
/// file of a finished art is left alone.
/// </summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class PieceProgressController : OrvaneObject, IProgressSetUp, IPieceProgressLoader, IPieceProgressSave
{
    [Inject] private readonly IBLockJigsawProgressDataProvider _progressDataProvider = null!;
    [Inject] private readonly IPieceIdsProvider _pieceIdsProvider = null!;
    [AutoDispose] private readonly ProgressMap map = new();
    private string _artID = "";
    private bool _isArtFinishedBeforeOpened;
    private List<int> unknown = [];

    public void Initialize(string artID, bool isArtFinishedBeforeOpened) => (_artID, _isArtFinishedBeforeOpened) = (artID, isArtFinishedBeforeOpened);

    public IEnumerable<int> Load()
    {
        if (_isArtFinishedBeforeOpened) return _pieceIdsProvider.GetPieceIds();

        var stored = ProgressFile.Parse(_artID, _progressDataProvider.Load(_artID));
        unknown = [.. stored.Except(_pieceIdsProvider.GetPieceIds())];
        return stored.Except(unknown);
    }

    public void Save()
    {
        if (_isArtFinishedBeforeOpened) return;

        HashSet<int> laid = [.. GetDependency<IPuzzlePieces>().PlacedPieces.Select(piece => piece.Id)];
        _progressDataProvider.Save(_artID, ProgressFile.ToText(unknown.Concat(laid)));
        var (shapes, places) = (GetDependency<IPiece3DDataProvider>(), GetDependency<IPieceDestinationPositionProvider>());
        map.Save(_artID, GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds(),
            [.. _pieceIdsProvider.GetPieceIds().Select(id => new PlacedShape(shapes.GetMesh(id), places.GetFinalPosition(id), laid.Contains(id)))]);
    }
}
