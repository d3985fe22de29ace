/*
 * Each pass goes through three steps: BeforeRender raises ThreadWorking and fixes the settings,
 * the renderers draw, and AfterRender lowers the flag and tells the listeners. A request during a
 * pass is dropped, not kept; waiting is the work of ArtRenderScheduler. Initialize must come
 * first, since the settings depend on the view and the listener it brings.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Brings the meshes of all three documents up to date: at once, or spread over frames. The first pass makes everything,
/// later ones only what has changed. A pass that fails is over, too.
/// </summary>
public sealed class ArtRenderer : OrvaneSceneObject
{
    [Field] private SVGImageShapesRenderer shapesRenderer = null!;
    [Field] private SVGImageSpotsRenderer spotsRenderer = null!;
    [Field] private SVGImageLinesRenderer linesRenderer = null!;
    private Action<Exception?>? onFistGenerationEndCallback;
    private ArtChangesListener artChangesListener = null!;
    private RenderingViewController renderingViewController = null!;
    /// <summary>
    /// While this is true, a pass uses neither the clipping rectangle nor the soft refresh;
    /// AfterRender clears it.
    /// </summary>
    private bool firstRender = true;

    public MutableAction OnLODGenerationEnd { get; } = new();

    /// <summary>A pass is running.</summary>
    public bool ThreadWorking { get; private set; }

    /// <summary>
    /// Follows the last call of ActivateMeshes or DeactivateMeshes, so that RestoreMeshes can apply
    /// that state again.
    /// </summary>
    public bool AreMeshesActive { get; private set; } = true;

    public SVGDocument ShapesDocument => shapesRenderer.SVGDocument;
    public SVGDocument SpotsDocument => spotsRenderer.SVGDocument;
    public SVGDocument LinesDocument => linesRenderer.SVGDocument;

    /// <param name="onFistGenerationEndCallback">Called once, with what has gone wrong if the picture cannot be drawn.</param>
    public void Initialize(Action<Exception?> onFistGenerationEndCallback, ArtChangesListener artChangesListener, RenderingViewController renderingViewController)
    {
        (this.onFistGenerationEndCallback, this.artChangesListener, this.renderingViewController) = (onFistGenerationEndCallback, artChangesListener, renderingViewController);
        (firstRender, ThreadWorking) = (true, false);
    }

    public void TryGenerateLODSynchronous(float zoomPhase)
    {
        // BeforeRender is evaluated only after the check, so a refused request leaves flag and
        // settings untouched.
        if (!ThreadWorking) RenderSynchronous(zoomPhase, BeforeRender());
    }

    public void TryGenerateLODAsynchronous(float zoomPhase)
    {
        if (!ThreadWorking) Async.Run(() => RenderAsynchronous(zoomPhase, BeforeRender()));
    }

    public void ActivateMeshes()
    {
        AreMeshesActive = true;
        shapesRenderer.ActivateMeshes();
        spotsRenderer.ActivateMeshes();
        linesRenderer.ActivateMeshes();
    }

    public void DeactivateMeshes()
    {
        AreMeshesActive = false;
        shapesRenderer.DeactivateMeshes();
        spotsRenderer.DeactivateMeshes();
        linesRenderer.DeactivateMeshes();
    }

    /// <summary>Gives the picture its meshes back, or hides them, as its zoom wants it: for those who have used them meanwhile.</summary>
    public void RestoreMeshes()
    {
        if (AreMeshesActive) ActivateMeshes();
        else DeactivateMeshes();
    }

    /// <summary>
    /// Has a side effect besides the settings: it marks the pass as running, so AfterRender must
    /// follow to free the renderer.
    /// </summary>
    private SVGRenderSettings BeforeRender()
    {
        const float margin = RenderingViewController.RENDERING_VIEW_ADDITIONAL_RATIO;
        ThreadWorking = true;
        return new SVGRenderSettings
        {
            ClippingRect = renderingViewController.GetRenderingView().Resized(margin, margin),
            UseClippingRect = !firstRender,
            SoftRefresh = !firstRender,
            RefreshOnlySpots = !artChangesListener.NeedArtFullRefresh,
        };
    }

    private void RenderSynchronous(float zoomPhase, SVGRenderSettings settings)
    {
        Exception? failure = null;
        try
        {
            // If the listener asks for no full refresh, the meshes of shapes and lines are left as
            // they are and only the spots are drawn.
            foreach (var renderer in settings.RefreshOnlySpots ? (SVGImageRenderer[])[spotsRenderer] : [linesRenderer, spotsRenderer, shapesRenderer])
            {
                renderer.Render(zoomPhase, settings);
                renderer.OnSyncAfterRender();
            }
        }
        catch (Exception exception)
        {
            // Kept instead of thrown on, because AfterRender must still run; otherwise
            // ThreadWorking would stay set and later requests would be dropped.
            failure = exception;
        }

        AfterRender(failure);
    }

    private async Task RenderAsynchronous(float zoomPhase, SVGRenderSettings settings)
    {
        Exception? failure = null;
        try
        {
            foreach (var renderer in (SVGImageRenderer[])[linesRenderer, spotsRenderer, shapesRenderer])
            {
                renderer.Render(zoomPhase, settings);
                renderer.OnSyncAfterRender();
            }

            // The three renderers have run one after another by now; the wait only puts off the
            // end of the pass and its callbacks.
            await Async.DelayFrame();
        }
        catch (OperationCanceledException)
        {
            // The scene is left.
            return;
        }
        catch (Exception exception)
        {
            failure = exception;
        }

        AfterRender(failure);
    }

    private void AfterRender(Exception? failure)
    {
        if (failure is not null) OVL.Error($"The picture could not be drawn: {failure}");
        // Must be cleared before the event: the scheduler starts its next pass from within it and
        // would otherwise find the renderer busy.
        ThreadWorking = false;
        OnLODGenerationEnd.Invoke();
        if (!firstRender) return;

        // A failed first pass counts as the first one too; the callback learns of the failure.
        firstRender = false;
        var callback = onFistGenerationEndCallback;
        // Forgotten before the call, so that it runs once and a new callback, set by an Initialize
        // from within it, is not wiped out.
        onFistGenerationEndCallback = null;
        callback?.Invoke(failure);
    }
}
