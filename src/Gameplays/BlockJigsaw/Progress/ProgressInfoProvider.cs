using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressInfoProvider : OrvaneObject, IProgressInfoProvider
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    private bool _isFinished;

    public ProgressInfoProvider()
    {
        _puzzlePieces.OnPiecePlaced += CreateHandler<IPuzzlePiece>(_ => OnProgressChanged.Invoke(GetProgress()));
        OnArtFinish += CreateHandler(() =>
        {
            _isFinished = true;
            OnProgressChanged.Invoke(GetProgress());
        });
    }

    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    public float GetProgress() =>
        IsStarted() ? (float)_puzzlePieces.PlacedPieces.Count / (_puzzlePieces.PlacedPieces.Count + _puzzlePieces.AvailablePieces.Count) : 0;

    /// <summary>Not with the last piece, but when the timelapse and the camera are done too.</summary>
    public bool IsFinished() => _isFinished;

    /// <summary>The first piece is the game's own.</summary>
    public bool IsStarted() => _puzzlePieces.PlacedPieces.Count > 1;
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressSaver : OrvaneObject, IProgressSaver
{
    [Inject] private readonly IPieceProgressSave _pieceProgressSave = null!;

    public void Save() => _pieceProgressSave.Save();
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ElementCountInfoProvider : OrvaneObject, IElementCountInfoProvider
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;

    public ElementCountInfoProvider() => _puzzlePieces.OnPiecePlaced += CreateHandler<IPuzzlePiece>(_ => OnChanged.Invoke());

    public OrvaneEventSource OnChanged { get; set; } = new();

    public int ElementsToFinishedCount() => _puzzlePieces.AvailablePieces.Count;
}
