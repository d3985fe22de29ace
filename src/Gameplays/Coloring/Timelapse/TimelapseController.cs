using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows the finished picture as it came about: its shapes appear in the order in which they were coloured.</summary>
public sealed class TimelapseController : OrvaneSceneObject
{
    [Field] private float singleShapeFadeInDuration = 0.3f;
    [Field] private float timelapseDuration = 3;

    /// <summary>How often a second further shapes come.</summary>
    [Field] private int frequency = 10;

    [Field] private float fadeoutDuration = 0.4f;
    [Field] private Curve fadeoutCurve = Curve.EaseInOut(0, 1, 1, 0);
    [Field] private float bumpDuration = 0.5f;
    [Field] private Curve bumpCurve = new(new CurveKey(0, 1), new CurveKey(0.4f, 1.04f), new CurveKey(1, 1));
    [Field] private float bumpOverlapTime = 0;
    [Field] private Node artTexture = null!;
    [Field] private MeshRenderer artTextureUnderTimelapse = null!;
    [Field] private Node artHolder = null!;
    [Field] private ArtRenderer artRenderer = null!;
    [Field] private ThemeArtChanger themeArtChanger = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;

    private SerializableArtProgress artProgress = null!;
    private SVGImageShapesRenderer shapesRenderer = null!;
    private ArtMaterialsSetup artMaterialsSetup = null!;
    private Material artTextureUnderTimelapseMaterial = null!;
    private bool _isBumping;
    private bool _isAnimate;

    public MutableAction OnTimelapseStart { get; } = new();
    public MutableAction OnTimelapseEnd { get; } = new();
    public bool Playing => _isBumping || _isAnimate;

    public void Initialize(PersistentProgressManager persistentProgressManager, SVGImageShapesRenderer shapesRenderer, ArtMaterialsSetup artMaterialsSetup)
    {
        (this.shapesRenderer, this.artMaterialsSetup) = (shapesRenderer, artMaterialsSetup);
        artProgress = persistentProgressManager.GetProgress();
        artTextureUnderTimelapseMaterial = _materialsFactory.GetMaterialInstance(MaterialCopyType.TextureUnderTimelapseMaterial)!;
        artTextureUnderTimelapse.SharedMaterial = artTextureUnderTimelapseMaterial;
        artTextureUnderTimelapse.Node.SetActive(false);
    }

    public void Play()
    {
        if (_isAnimate)
        {
            OVL.Error("Timelapse is running, cannot run second time before first one not ends");
            return;
        }

        artTexture.SetActive(false);
        artTextureUnderTimelapse.Node.SetActive(true);
        artTextureUnderTimelapse.Node.Position = artTexture.Position;
        artTextureUnderTimelapse.Node.LocalScale = artTexture.LocalScale;
        shapesRenderer.DeactivateMeshes();
        artMaterialsSetup.TurnOnTimeLapseMode();
        artTextureUnderTimelapseMaterial.MainTexture = _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtTextureMaterial)!.MainTexture;
        _isAnimate = true;
        Async.Run(Animate);
    }

    /// <summary>Ends the show; the finished picture is back at once.</summary>
    public void Stop() => Async.CancelAll();

    protected override void OnDispose()
    {
        // Nobody is left who could be shown the end.
        OnTimelapseEnd.Clear();
        base.OnDispose();
    }

    private async Task Animate()
    {
        try
        {
            OnTimelapseStart.Invoke();
            await FadeOutTexture();
            _ = Async.Run(Bump);
            await RevealShapes();
            while (_isBumping) await Async.DelayFrame();
        }
        catch (OperationCanceledException)
        {
            // The player has gone on.
        }
        finally
        {
            _isAnimate = false;
            OnAnimationEnd();
        }
    }

    private async Task FadeOutTexture()
    {
        for (var phase = 0f; phase < 1; phase += GameTime.Delta / fadeoutDuration)
        {
            SetTextureAlpha(fadeoutCurve.Evaluate(phase));
            await Async.DelayFrame();
        }

        SetTextureAlpha(fadeoutCurve.Evaluate(1));
    }

    private async Task RevealShapes()
    {
        // The files of an art that was finished earlier may know less.
        List<short> order = [.. artProgress.shapesProgress.Union(Enumerable.Range(0, shapesRenderer.RenderersCount).Select(static shape => (short)shape))];
        var next = 0;
        try
        {
            for (var phase = 0f; phase < 1;)
            {
                for (; next < (int)(phase * order.Count); next++)
                {
                    shapesRenderer.SetShapeVisible(order[next], true);
                    if (order[next] < shapesRenderer.RenderersCount) shapesRenderer.GetRender(order[next]).FadeIn(singleShapeFadeInDuration);
                }

                var real = 0f;
                for (var ticker = 0f; ticker < 1; ticker += GameTime.Delta * frequency)
                {
                    await Async.DelayFrame();
                    real += GameTime.Delta;
                }

                phase += real / timelapseDuration;
            }
        }
        finally
        {
            for (; next < order.Count; next++) shapesRenderer.SetShapeVisible(order[next], true);
        }

        await Async.Delay(singleShapeFadeInDuration);
    }

    private async Task Bump()
    {
        _isBumping = true;
        try
        {
            await Async.Delay(singleShapeFadeInDuration + timelapseDuration - bumpOverlapTime);
            for (var phase = 0f; phase < 1; phase += GameTime.Delta / bumpDuration)
            {
                artHolder.LocalScale = Vector3.One * bumpCurve.Evaluate(phase);
                await Async.DelayFrame();
            }
        }
        catch (OperationCanceledException)
        {
            // The show has ended.
        }
        finally
        {
            _isBumping = false;
        }
    }

    private void OnAnimationEnd()
    {
        OnTimelapseEnd.Invoke();
        if (Node.IsDestroyed) return;

        // Shapes that are still appearing must not go on. Who came near within one slow frame sees the meshes already.
        shapesRenderer.DeactivateMeshes();
        artRenderer.RestoreMeshes();
        artMaterialsSetup.TurnOffTimeLapseMode();
        artTexture.SetActive(true);
        artTextureUnderTimelapse.Node.SetActive(false);
        artHolder.LocalScale = Vector3.One;
        themeArtChanger.RefreshTheme();
    }

    private void SetTextureAlpha(float alpha) => artTextureUnderTimelapseMaterial.SetColor("_Tint", artTextureUnderTimelapseMaterial.GetColor("_Tint") with { A = alpha });
}
