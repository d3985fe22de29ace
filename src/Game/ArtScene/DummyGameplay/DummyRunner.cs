/*
 * Builds a gameplay out of scene objects and a few small helpers made on the spot. Build shows the
 * art's id, sets the starting state, and bundles the parts into GameplayDependencies for the art
 * scene. From then on the dummies act on their own button methods, and the safe area follows the
 * events of the requestor that was handed out.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>The least that a gameplay owes the art scene, driven by hand.</summary>
public sealed class DummyRunner : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    [Field] private DummyClueUsage _dummyClueUsage = null!;
    [Field] private DummyClueAvailability _dummyClueAvailability = null!;
    [Field] private DummyBackButtonRegistrationRequestor _dummyBackButtonRegistrationRequestor = null!;
    [Field] private DummyRewardMomentProvider _dummyRewardMomentProvider = null!;
    [Field] private DummyFinishedArtActionsProvider _dummyFinishedArtActionsProvider = null!;
    [Field] private DummyProgressInfoProvider _dummyProgressInfoProvider = null!;
    [Field] private Text _text = null!;
    [Field] private Rectangle _safeArea = null!;
    [Field] private Node _canvasContainerWithScale = null!;
    /// <summary>
    /// Kept in a field so that it is disposed together with the runner.
    /// </summary>
    [AutoDispose] private GameplayDependencies? dependencies;

    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        _text.Content = buildInfo.ArtID;
        var safeAreaRequestor = new SafeAreaRequestor();
        // Subscribed before the requestor is handed over, so that the first area is not missed.
        safeAreaRequestor.OnSafeAreaChanged += CreateHandler<Rect>(SafeAreaProvided);
        // Only finished or not is taken over: an art that was left half done starts at 0.
        _dummyProgressInfoProvider.Initialize(buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened ? 1 : 0);
        _dummyRewardMomentProvider.Initialize();
        _dummyClueAvailability.Initialize();
        // Nothing is loaded, so the task is already complete. The nulls at the end stand for the
        // element count, the panel after the finish and the finish animation, which this gameplay
        // does without.
        return Task.FromResult(dependencies = new GameplayDependencies(
            _dummyClueUsage, _dummyClueAvailability, _dummyRewardMomentProvider, _dummyBackButtonRegistrationRequestor, new DummyColorsProvider(),
            _dummyFinishedArtActionsProvider, _dummyProgressInfoProvider, new DummyProgressSaver(), new DummyProgressSimulator(_dummyProgressInfoProvider),
            safeAreaRequestor, new DummyInteractableAreaProvider(_safeArea), null, null, null));
    }

    /// <summary>
    /// Nothing waits for the start: the button methods work without it.
    /// </summary>
    public void Run() { }
    public void Unload() { }

    private void SafeAreaProvided(Rect area)
    {
        _safeArea.Node.Position = new Vector3(area.Min, 0);
        // The container's scale enlarges the rectangle again, so it is divided out first: 1000
        // wide at a scale of 2 is set as 500.
        _safeArea.SetSize(area.Size / _canvasContainerWithScale.LocalScale.AsVector2());
    }
}

/// <summary>
/// Offers one step, which opens the panel and ends at once. The finish flow therefore goes on while
/// the panel is still open.
/// </summary>
public sealed class DummyFinishedArtActionsProvider : OrvaneSceneObject, IFinishedArtActionsProvider
{
    [Field] private Node finishPanel = null!;

    public List<FinishedArtAction> GetActions() => [new(ShowFinishPanel)];

    private Task ShowFinishPanel()
    {
        finishPanel.SetActive(true);
        return Task.CompletedTask;
    }
}
