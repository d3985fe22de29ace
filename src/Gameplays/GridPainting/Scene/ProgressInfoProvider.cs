using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Tells the art scene how far the picture is.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressInfoProvider : OrvaneObject, IProgressInfoProvider
{
    [Inject] private readonly IGameState _gameState = null!;
    private bool isFinished;

    public ProgressInfoProvider()
    {
        _gameState.OnGameStateChanged += CreateHandler(SendProgressEvents);
        OnArtFinish += CreateHandler(() =>
        {
            isFinished = true;
            SendProgressEvents();
        });
    }

    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    public float GetProgress() => _gameState.FinishedCellsCount / (float)_gameState.TotalDiamondsCount;

    public bool IsFinished() => isFinished;

    public bool IsStarted() => _gameState.FinishedCellsCount > 1;

    private void SendProgressEvents()
    {
        OnProgressChanged.Invoke(GetProgress());
        if (_gameState.UnfinishedDiamondsCount == 0 && !isFinished) OnBeforeArtFinished.Invoke();
    }
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ElementCountInfoProvider : OrvaneObject, IElementCountInfoProvider
{
    [Inject] private readonly IGameState _gameState = null!;

    public ElementCountInfoProvider() => _gameState.OnGameStateChanged += CreateHandler(OnChanged);

    public OrvaneEventSource OnChanged { get; set; } = new();

    public int ElementsToFinishedCount() => _gameState.UnfinishedDiamondsCount;
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressSaver : OrvaneObject, IProgressSaver
{
    [Inject] private readonly ISaveProgress _saveProgress = null!;

    public void Save() => _saveProgress.Save();
}
