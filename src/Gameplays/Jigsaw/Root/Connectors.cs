namespace Orvane.Gameplays.Jigsaw;

public interface IProgressChangedNotifier
{
    void Notify(float normalizedProgress);
}

public sealed class ProgressInfoConnector(IPuzzleStateReader state) : IProgressInfoProvider, IProgressChangedNotifier
{
    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    public float GetProgress() => state.GetProgress();
    public bool IsFinished() => state.IsFinished();
    public bool IsStarted() => state.GetTotalCount() > 0;

    public void Notify(float normalizedProgress)
    {
        OnProgressChanged.Invoke(normalizedProgress);
        if (!IsFinished()) return;

        OnBeforeArtFinished.Invoke();
        OnArtFinish.Invoke();
    }
}

public sealed class ProgressPersistenceSaverConnector : IProgressSaver
{
    public OrvaneEventSource OnSaveRequested { get; set; } = new();

    public void Save() => OnSaveRequested.Invoke();
}

public sealed class ProgressSimulatorConnector : IProgressSimulator
{
    public OrvaneEventSource<float> OnProgressSimulationRequested { get; set; } = new();

    public void Simulate(float targetPercentage) => OnProgressSimulationRequested.Invoke(targetPercentage);
}

public sealed class SafeAreaChangedConnector(float additionalTrayHeight) : ISafeAreaAdjuster
{
    public OrvaneEventSource<Rect> OnSafeAreaChanged { get; set; } = new();

    public void AdjustToRect(SafeAreaInfo info) =>
        OnSafeAreaChanged.Invoke(info.HasAdditionalBottomLimitations ? info.Rect : CalculateSafeAreaRect(info.Rect));

    private Rect CalculateSafeAreaRect(Rect rect) => Rect.FromCorners(rect.Min.AddY((int)(additionalTrayHeight * Screen.Height)), rect.Max);
}

public sealed class InteractableAreaChangedConnector(IGameAreaInput input) : IInteractableAreaProvider
{
    public OrvaneEventSource<Rect> OnAreaChanged { get; set; } = new();

    public Rect GetArea() => input.GetInteractableArea();
    public void Notify(Rect area) => OnAreaChanged.Invoke(area);
}

public interface IElementCountChangeNotifier
{
    void Notify();
}

public sealed class ElementCountInfoProviderConnector(IPuzzleStateReader state, IAllPieceIDsProvider allPieces)
    : IElementCountInfoProvider, IElementCountChangeNotifier
{
    public OrvaneEventSource OnChanged { get; set; } = new();

    public int ElementsToFinishedCount() => allPieces.GetCount() - state.GetTotalCount();
    public void Notify() => OnChanged.Invoke();
}

/// <summary>Zooms out, which starts the timelapse, and leaves that its time.</summary>
public sealed class FinishedArtActionsConnector(ICameraZoom camera) : OrvaneObject, IFinishedArtActionsProvider
{
    private const float TimelapseSeconds = 2.5f;

    public List<FinishedArtAction> GetActions() => [new(camera.ZoomOut), new(DelayForTimelapse)];

    private Task DelayForTimelapse() => Async.Delay(TimelapseSeconds);
}

/// <summary>Tells the end of the timelapse with which a finished art opens.</summary>
public sealed class GameplayFinishAnimation : OrvaneObject, IGameplayFinishAnimation
{
    public OrvaneEventSource OnAnimationFinished { get; set; } = new();
}
