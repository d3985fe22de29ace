namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>What a game begins with.</summary>
public interface IInitialGameDataProvider
{
    IEnumerable<int> GetPlacedPieceIds();

    /// <summary>All of the package, the placed ones too.</summary>
    IEnumerable<int> GetAvailablePieceIds();
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class InitialGameDataProvider : OrvaneObject, IInitialGameDataProvider
{
    [Inject] private readonly IPieceProgressLoader _progressLoader = null!;
    [Inject] private readonly IPieceIdsProvider _pieceIdsProvider = null!;

    public IEnumerable<int> GetPlacedPieceIds() => _progressLoader.Load();
    public IEnumerable<int> GetAvailablePieceIds() => _pieceIdsProvider.GetPieceIds();
}
