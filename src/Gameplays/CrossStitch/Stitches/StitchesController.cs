/*
 * Joins the view that draws the stitches with the animator that sews them. StitchesComponent makes
 * the view from its resource, or a bare placeholder if that does not load, and hands it to
 * StitchesController. Restoring, showing and hiding go straight to the view, while a new stitch
 * goes to the view first and then into the animator's queue.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>The single stitches.</summary>
public interface IStitchesComponent : IDisposable
{
    IStitchesController StitchesController { get; }
}

public interface IStitchesController
{
    /// <summary>Comes before any stitch.</summary>
    void Initialize(IFabricCanvasController fabricCanvas, IFlatMapController flatMap, ICameraManipulator cameraManipulator);

    /// <summary>Shows them at once, and straight.</summary>
    void RestoreBatch(IReadOnlyList<PlacedStitch> stitches);

    /// <summary>Sews it before the player's eyes.</summary>
    void SpawnStitch(PlacedStitch stitch);

    void ShowStitches();

    /// <summary>However low the camera is, until they are shown again.</summary>
    void HideStitches();

    void DisableBoard();
}

[AutoRegisterComponent]
public sealed class StitchesComponent : OrvaneComponent, IStitchesComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    /// <summary>
    /// The placeholder has no template or settings wired, so its stitches are not sewn but take the
    /// immediate path of StitchViewManager.
    /// </summary>
    public StitchesComponent() => StitchesController = new StitchesController(_gameResources.Load<StitchViewManager>("CrossStitchBoard") is null
        ? new Node("CrossStitchBoard (placeholder)").Add<StitchViewManager>()
        : _gameResources.Spawn<StitchViewManager>("CrossStitchBoard"));

    [AutoDispose] public IStitchesController StitchesController { get; }
}

public sealed class StitchesController(IStitchView view) : OrvaneObject, IStitchesController
{
    [AutoDispose] private readonly IStitchesAnimator _animator = new StitchesAnimator();

    public void Initialize(IFabricCanvasController fabricCanvas, IFlatMapController flatMap, ICameraManipulator cameraManipulator)
    {
        view.Initialize(fabricCanvas, flatMap, cameraManipulator);
        // The view must also be an IStitchAnimationView, or this cast throws.
        _animator.Initialize((IStitchAnimationView)view);
    }

    public void RestoreBatch(IReadOnlyList<PlacedStitch> stitches) => view.RestoreBatch(stitches);

    public void SpawnStitch(PlacedStitch stitch)
    {
        view.SpawnStitch(stitch);
        _animator.Enqueue(stitch);
    }

    public void ShowStitches() => view.ShowStitches();

    public void HideStitches() => view.HideStitches();

    public void DisableBoard()
    {
        // Threads are completed while their rigs can still be found by cell; DisableStitches
        // releases the rigs and empties that map.
        _animator.ForceCompleteAll();
        view.DisableStitches();
    }
}
