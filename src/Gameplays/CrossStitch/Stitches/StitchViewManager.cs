namespace Orvane.Gameplays.CrossStitch;

/// <summary>Draws finished stitches as instances, and sews new ones. The older of those under way hurry when more come.</summary>
public sealed class StitchViewManager : OrvaneSceneObject
{
    private const float HeightOverCloth = 0.03f;

    [Field] private InstanceRenderer crosses = null!;
    [Field] private StitchAnimationRig animationTemplate = null!;
    [Field] private CrossStitchAnimationSettings _animationSettings = new();
    private readonly FingerDirectionStitchVariantSelector _variantSelector = new();
    private readonly List<StitchAnimationRig> _active = [];
    private readonly Stack<StitchAnimationRig> _rigPool = [];
    private FabricCanvasController _fabricCanvasController = null!;

    public void Initialize(FabricCanvasController fabricCanvas)
    {
        _fabricCanvasController = fabricCanvas;
        crosses.Mesh = Node.Own(BoardNodes.GroundMesh(BoardNodes.Centered(Vector2.One), BoardNodes.Whole));
    }

    /// <summary>Shows a stitch at once, and straight.</summary>
    public void Restore(PlacedStitch stitch) => AddCross(stitch, StitchVariant.Default, Vector3.Zero, Quaternion.Identity);

    public void SpawnStitch(PlacedStitch stitch)
    {
        // A stroke across the whole picture would need a hundred rigs, of which nobody sees the oldest being sewn.
        if (_active.Count >= 3 * _animationSettings.maxConcurrent) FinalizeStitch(_active[0]);
        if (_active.Count >= _animationSettings.maxConcurrent) _active[0].ForceComplete();

        var rig = _rigPool.TryPop(out var free) ? free : animationTemplate.Node.Copy(Node).Get<StitchAnimationRig>()!;
        rig.Node.SetActive(true);
        rig.Initialize(stitch, _variantSelector.Select(stitch.GridCell, GameTime.UnscaledNow), _animationSettings);
        _active.Add(rig);
    }

    public void DisableStitches()
    {
        while (_active.Count > 0) FinalizeStitch(_active[0]);
        crosses.Clear();
        Node.SetActive(false);
    }

    protected override void OnUpdate()
    {
        var speed = _animationSettings.overallSpeedMultiplier;
        for (var i = _active.Count - 1; i >= 0; i--, speed *= _animationSettings.concurrentSpeedRatio)
        {
            var rig = _active[i];
            rig.Tick(GameTime.Delta, speed);
            _fabricCanvasController.UpdateStitchAo(rig.Request.GridCell, rig.TotalProgress);
            if (rig.IsComplete) FinalizeStitch(rig);
        }
    }

    private void FinalizeStitch(StitchAnimationRig rig)
    {
        AddCross(rig.Request, rig.Variant, rig.PositionOffset, rig.JitterRotation);
        _active.Remove(rig);
        rig.Node.SetActive(false);
        _rigPool.Push(rig);
    }

    private void AddCross(PlacedStitch stitch, StitchVariant variant, Vector3 offset, Quaternion rotation)
    {
        var seed = Math.Max(stitch.Seed, 1e-4f);
        crosses.Add(new Instance(stitch.WorldPosition + offset + Vector3.UnitY * HeightOverCloth, stitch.ThreadColor.ToLinear())
        {
            Rotation = rotation,
            Values = stitch.ThreadShadowColor.ToLinear().ToVector() with { W = variant.Second.IsSlashLeg() ? -seed : seed },
        });
        _fabricCanvasController.UpdateStitchAo(stitch.GridCell, 1);
    }
}
