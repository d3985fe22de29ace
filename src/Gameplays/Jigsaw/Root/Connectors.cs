using Orvane.ArtScene;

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

public interface IProgressPersistenceSaveRequestHandler
{
    OrvaneEventSource OnSaveRequested { get; set; }
}

public sealed class ProgressPersistenceSaverConnector : IProgressSaver, IProgressPersistenceSaveRequestHandler
{
    public OrvaneEventSource OnSaveRequested { get; set; } = new();

    public void Save() => OnSaveRequested.Invoke();
}

public interface IProgressSimulationRequestHandler
{
    OrvaneEventSource<float> OnProgressSimulationRequested { get; set; }
}

public sealed class ProgressSimulatorConnector : IProgressSimulator, IProgressSimulationRequestHandler
{
    public OrvaneEventSource<float> OnProgressSimulationRequested { get; set; } = new();

    public void Simulate(float targetPercentage) => OnProgressSimulationRequested.Invoke(targetPercentage);
}

public interface ISafeAreaChangedHandler
{
    OrvaneEventSource<Rect> OnSafeAreaChanged { get; set; }
}

public sealed class SafeAreaChangedConnector(float additionalTrayHeight) : ISafeAreaAdjuster, ISafeAreaChangedHandler
{
    public OrvaneEventSource<Rect> OnSafeAreaChanged { get; set; } = new();

    public void AdjustToRect(SafeAreaInfo info) =>
        OnSafeAreaChanged.Invoke(info.HasAdditionalBottomLimitations ? info.Rect : CalculateSafeAreaRect(info.Rect));

    private Rect CalculateSafeAreaRect(Rect rect) => Rect.FromCorners(rect.Min.AddY((int)(additionalTrayHeight * Screen.Height)), rect.Max);
}

public interface IInteractableAreaChangeNotifier
{
    void Notify(Rect area);
}

public sealed class InteractableAreaChangedConnector(IGameAreaInput input) : IInteractableAreaProvider, IInteractableAreaChangeNotifier
{
    public OrvaneEventSource<Rect> OnAreaChanged { get; set; } = new();

    public Rect GetArea() => input.GetInteractableArea();
    public void Notify(Rect area) => OnAreaChanged.Invoke(area);
}

public interface IElementCountChangeNotifier
{
    void Notify();
}

public sealed class ElementCountInfoProviderConnector(IPuzzleStateReader? state, IAllPieceIDsProvider? allPieces)
    : IElementCountInfoProvider, IElementCountChangeNotifier
{
    public OrvaneEventSource OnChanged { get; set; } = new();

    public int ElementsToFinishedCount()
    {
        if (allPieces is not null && state is not null) return allPieces.GetCount() - state.GetTotalCount();

        OVL.Debug("All pieces ids provider or finished puzzle count are null, hack for unit tests async");
        return -1;
    }

    public void Notify() => OnChanged.Invoke();
}

/// <summary>Zooms out. Arriving there starts the timelapse, which is left its time.</summary>
public sealed class FinishedArtActionsConnector(ICameraZoom camera) : OrvaneObject, IFinishedArtActionsProvider
{
    private const float TimelapseSeconds = 2.5f;

    public List<FinishedArtAction> GetActions() => [new(ShowAll), new(DelayForTimelapse)];

    private Task ShowAll()
    {
        if (!camera.IsMaxZoomOut) return camera.ZoomOut();

        // Whoever lays the last piece from afar is there already.
        camera.OnMaxZoomOut.Invoke();
        return Task.CompletedTask;
    }

    private Task DelayForTimelapse() => Async.Delay(TimelapseSeconds);
}

/// <summary>Tells the end of the timelapse with which a finished art opens.</summary>
public sealed class GameplayFinishAnimation : OrvaneObject, IGameplayFinishAnimation
{
    public OrvaneEventSource OnAnimationFinished { get; set; } = new();
}

public sealed class DisabledClueUsageConnector : IClueUsage
{
    public void UseClue() => throw new NotImplementedException("The jigsaw offers no clue.");
}

/// <summary>No clue ever comes.</summary>
public sealed class DisabledClueAvailabilityConnector : IClueAvailabilityProvider
{
    public OrvaneEventSource<bool> OnIsAvailableChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; } = new();
}
