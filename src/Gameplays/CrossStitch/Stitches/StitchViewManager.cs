/*
 * Draws the stitches of a board in two ways: finished ones as static instances, and those being
 * sewn as animated rigs that come from a pool and are kept by cell. AnimateFirstStitch takes a
 * rig, AnimateSecondStitch goes on with the same one, and FinalizeStitch swaps it for a static
 * instance and gives it back. Where the template, the settings or a free rig is missing, the
 * stitch is drawn static at once. Tick moves the rigs and the board-view transition and passes the
 * sewing progress to the cloth's AO map. Initialize has to run before stitches are drawn.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>What <see cref="IStitchesController"/> tells, on the board.</summary>
public interface IStitchView
{
    void Initialize(IFabricCanvasController fabricCanvas, IFlatMapController flatMap, ICameraManipulator cameraManipulator);

    /// <summary>Shows it at once, if it cannot be sewn.</summary>
    void SpawnStitch(PlacedStitch stitch);

    void RestoreBatch(IReadOnlyList<PlacedStitch> stitches);

    void HideStitches();

    void ShowStitches();

    void DisableStitches();
}

/// <summary>The steps of sewing. Those for a stitch that is not under way do nothing.</summary>
public interface IStitchAnimationView
{
    CrossStitchAnimationSettings? AnimationSettings { get; }

    Task AnimateFirstStitch(PlacedStitch stitch, StitchAnimationDirection direction);

    Task AnimateSecondStitch(PlacedStitch stitch, StitchAnimationDirection direction);

    /// <summary>Pulls the thread that is under way tight. The second is sewn all the same.</summary>
    void ForceCompleteStitch(PlacedStitch stitch);

    /// <summary>Leaves a finished stitch where the threads lie.</summary>
    void FinalizeStitch(PlacedStitch stitch);

    void SetSpeedMultiplier(PlacedStitch stitch, float multiplier);
}

/// <summary>Draws finished stitches as instances; one that is being sewn has a rig of its own.</summary>
public sealed class StitchViewManager : OrvaneSceneObject, IStitchView, IStitchAnimationView
{
    [Field] private StitchesMaterialInfo? _materialInfo;
    [Field] private CrossStitchAnimationSettings? _animationSettings;
    [Field] private Node? _stitchesParent;

    /// <summary>Above this height the flat map takes over.</summary>
    [Field] private float _boardViewThreshold = 70;

    /// <summary>
    /// The rigs under way, at most one for a cell. A stitch is looked up by its GridCell alone, so
    /// another PlacedStitch with the same cell reaches the same rig.
    /// </summary>
    private readonly Dictionary<Cell, StitchAnimationRig> _byCell = [];
    /// <summary>
    /// Reused by Tick from frame to frame, so that the copy of the rigs does not need a new list
    /// each time.
    /// </summary>
    private readonly List<StitchAnimationRig> _tickBuffer = [];
    [AutoDispose] private StitchEntityPool _entityPool = null!;
    private StitchMaterialProvider? _materialProvider;
    private PrepareStitch _prepareStitch = null!;
    private IFabricCanvasController _fabricCanvasController = null!;
    private StaticStitchSpawner _staticSpawner = null!;
    private BoardViewLodTransition _boardViewLod = null!;
    private StitchRigPool _rigPool = null!;

    public CrossStitchAnimationSettings? AnimationSettings => _animationSettings;

    private int StitchesLayer => Node.Layer;
    /// <summary>
    /// Rigs are copies of the template, and SpawnRig reads its ranges from the settings, so both
    /// are needed. SpawnStitch and AnimateFirstStitch ask this same question and act on opposite
    /// answers, which keeps a stitch from being drawn twice.
    /// </summary>
    private bool CanSew => _materialInfo?.AnimationTemplate is not null && _animationSettings is not null;

    public void Initialize(IFabricCanvasController fabricCanvas, IFlatMapController flatMap, ICameraManipulator cameraManipulator)
    {
        _fabricCanvasController = fabricCanvas;
        _stitchesParent ??= Node;
        if (_materialInfo?.CrossStitchMaterial is { } material)
            _materialProvider = new StitchMaterialProvider(material, _materialInfo.CrossStitchLOD1_5Material);
        _entityPool = new StitchEntityPool(Node);
        _staticSpawner = new StaticStitchSpawner(_entityPool, _materialInfo, _materialProvider);
        _boardViewLod = new BoardViewLodTransition(cameraManipulator, flatMap, StitchesLayer, _boardViewThreshold);
        if (_animationSettings is null)
            OVL.Warning("_animationSettings is not wired on the CrossStitchBoard template: SpawnStitch falls back to an immediate static spawn.");
        _prepareStitch = new PrepareStitch(_stitchesParent, static (copy, cell, _) => copy.Name = $"Stitch_{cell.X}_{cell.Y}");
        // A maxConcurrent of 0 or less counts as 1.
        _rigPool = new StitchRigPool(Math.Max(1, _animationSettings?.maxConcurrent ?? 1), CreateRig, DestroyRig);
        Async.Run(() => Async.EachFrame(Tick));
    }

    public void SpawnStitch(PlacedStitch stitch)
    {
        if (!CanSew) ShowAtOnce(stitch);
    }

    public void RestoreBatch(IReadOnlyList<PlacedStitch> stitches)
    {
        if (stitches.Count == 0) return;
        _staticSpawner.SpawnBatch(stitches);
        // Cells are noted without updating the texture, and the one flush after the loop covers
        // them all: 500 stitches cost one update, not 500.
        foreach (var stitch in stitches) _fabricCanvasController.NotifyStitchPlaced(stitch.GridCell, updateTexture: false);
        _fabricCanvasController.FlushAoMap();
    }

    public void HideStitches() => _boardViewLod.HideStitches();

    public void ShowStitches() => _boardViewLod.ShowStitches();

    public void DisableStitches()
    {
        // Rigs still sewing go back before the pool is cleared, so that it has hold of them too.
        // Emptying the map then keeps Tick from moving them.
        foreach (var rig in _byCell.Values) _rigPool.Release(rig);
        _byCell.Clear();
        _rigPool.Clear();
        _entityPool.ClearAll();
        Node.SetActive(false);
    }

    /// <summary>
    /// When sewing is not possible or the pool gives no rig, the caller gets a finished task and
    /// goes on without waiting.
    /// </summary>
    public Task AnimateFirstStitch(PlacedStitch stitch, StitchAnimationDirection direction) =>
        (CanSew ? SpawnRig(stitch) : null)?.PlayFirstThread(direction) ?? Task.CompletedTask;

    /// <summary>
    /// Needs the rig that AnimateFirstStitch put in the map, so it has to come before
    /// FinalizeStitch takes it out.
    /// </summary>
    public Task AnimateSecondStitch(PlacedStitch stitch, StitchAnimationDirection direction) =>
        RigOf(stitch)?.PlaySecondThread(direction) ?? Task.CompletedTask;

    public void ForceCompleteStitch(PlacedStitch stitch) => RigOf(stitch)?.ForceComplete();

    public void SetSpeedMultiplier(PlacedStitch stitch, float multiplier) => RigOf(stitch)?.SetSpeedMultiplier(multiplier);

    public void FinalizeStitch(PlacedStitch stitch)
    {
        // A stitch that was drawn at once has no rig and is static already, so there is nothing to
        // swap. The same holds for a second call.
        if (!_byCell.Remove(stitch.GridCell, out var rig)) return;
        // The jitter was given to the rig apart from its node's rotation, so it is multiplied in
        // here. The order of the three matters, since turns about different axes cannot be
        // swapped.
        var rotation = rig.Node.Rotation * Turns.FromAngles(Vector3.UnitY * rig.StaticMeshYaw) * rig.JitterRotation;
        _staticSpawner.Spawn(rig.Request, rig.FinalVOffset, rig.Position, rotation, rig.UsesFlippedStaticMesh);
        _fabricCanvasController.NotifyStitchPlaced(stitch.GridCell, updateTexture: true);
        // Comes last, because the steps above still read from the rig, and once released it may
        // serve another stitch.
        _rigPool.Release(rig);
    }

    protected override void OnDispose()
    {
        // Destroys the material copies that the provider made. It is null if Initialize found no
        // base material or has not run.
        _materialProvider?.Clear();
        base.OnDispose();
    }

    private StitchAnimationRig? RigOf(PlacedStitch stitch) => _byCell.GetValueOrDefault(stitch.GridCell);

    private void Tick()
    {
        // Stands before the early return, because the view has to follow the camera even when
        // nothing is being sewn.
        _boardViewLod.Tick();
        if (_byCell.Count == 0) return;

        // A rig that ends takes itself out of the map.
        _tickBuffer.AddRange(_byCell.Values);
        foreach (var rig in _tickBuffer)
        {
            rig.Tick(GameTime.Delta);
            _fabricCanvasController.UpdateStitchAo(rig.Request.GridCell, rig.TotalProgress);
        }
        _fabricCanvasController.FlushAoMap();
        _tickBuffer.Clear();
    }

    private void ShowAtOnce(PlacedStitch stitch)
    {
        _staticSpawner.Spawn(stitch, vOffset: 0);
        _fabricCanvasController.NotifyStitchPlaced(stitch.GridCell, updateTexture: true);
    }

    private StitchAnimationRig? SpawnRig(PlacedStitch stitch)
    {
        // CanSew is true on this path, so SpawnStitch has drawn nothing. Without this the stitch
        // would stay unseen whenever the pool gives no rig.
        if (_rigPool.Acquire() is not { } rig)
        {
            ShowAtOnce(stitch);
            return null;
        }

        var settings = _animationSettings!;
        // The range is multiplied axis by axis, so a range of 0 on one axis keeps the stitch
        // straight about it.
        var jitter = settings.rotationOffsetRange * new Vector3(stitch.Scatter(0.44f), stitch.Scatter(0.55f), stitch.Scatter(0.66f));
        var offset = settings.positionOffsetRange * new Vector3(stitch.Scatter(0.11f), stitch.Scatter(0.22f), stitch.Scatter(0.33f));
        (rig.Position, rig.Node.Rotation) = (stitch.WorldPosition, Quaternion.Identity);
        rig.Initialize(stitch, settings, Turns.FromAngles(jitter), offset);
        return _byCell[stitch.GridCell] = rig;
    }

    private StitchAnimationRig? CreateRig()
    {
        if (_materialInfo?.AnimationTemplate is not { } template) return null;
        var copy = _prepareStitch.CreateNewInstanceForAnimation(template, default, Color.White);
        copy.SetLayerOfAll(StitchesLayer);
        if (copy.Get<StitchAnimationRig>() is { } rig) return rig;

        // A copy without the component cannot be driven or pooled, so it is destroyed and not left
        // in the scene.
        OVL.Fatal($"The template '{template.Name}' lacks the {nameof(StitchAnimationRig)} component.");
        Destroy(copy);
        return null;
    }

    private static void DestroyRig(StitchAnimationRig rig) => Destroy(rig.Node);
}
