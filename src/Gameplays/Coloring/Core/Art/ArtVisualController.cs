namespace Orvane.Gameplays.Coloring;

/// <summary>Knows whether the player is near enough to colour, and asks for the drawing that the zoom needs.</summary>
public sealed class ArtVisualController : OrvaneSceneObject
{
    private const string SCHEDULED_ASYNCHRONOUS_RENDER_ENTRY_ID = "Asynchronous";
    private const string SCHEDULED_SYNCHRONOUS_RENDER_ENTRY_ID = "Synchronous";
    private const float ReferenceHeight = 1920;

    [Field] private float meshActivationZoomNormalized = 0.5f;
    private readonly HandlersReleaseTrigger unload = new();
    private ArtRenderScheduler artRenderScheduler = null!;
    private ArtRenderer artRenderer = null!;
    private ArtChangesListener artChagesListener = null!;
    private ArtMaterialsSetup artMaterialsSetup = null!;
    private Vector3 previousPosition;

    // The whole picture is in view until the first zoom.
    private float prevoiusZoomNormalized = 1;

    public MutableAction OnEnterToColoringMode { get; } = new();

    public float MeshActivationZoomNormalized => meshActivationZoomNormalized;

    /// <summary>Near enough, and nothing is being redrawn.</summary>
    public bool CanDraw => CanShowPalette && !artRenderer.ThreadWorking;

    public bool CanShowPalette => IsEnoughtZoomToRenderMesh(prevoiusZoomNormalized);

    public void Initialize(
        ArtRenderScheduler artRenderScheduler, ArtRenderer artRenderer, ArtChangesListener artChagesListener, CameraZoom cameraZoom, CameraMove cameraMove, ArtMaterialsSetup artMaterialsSetup)
    {
        this.artRenderScheduler = artRenderScheduler;
        this.artRenderer = artRenderer;
        this.artChagesListener = artChagesListener;
        this.artMaterialsSetup = artMaterialsSetup;
        cameraZoom.OnZoomStart += CreateHandler<float, float>((_, _) => artChagesListener.OnViewChanged(), unload);
        cameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged, unload);
        cameraZoom.OnZoomEnd += CreateHandler<float, float>(OnZoomEnd, unload);
        cameraMove.OnMoveStart += CreateHandler<Vector3>(_ => artChagesListener.OnViewChanged(), unload);
        cameraMove.OnMoveChanged += CreateHandler<Vector3>(OnMoved, unload);
        cameraMove.OnMoveEnd += CreateHandler<Vector3>(OnMoved, unload);
    }

    public void BeforeUnload() => unload.Dispose();

    public bool IsEnoughtZoomToRenderMesh(float zoomNormalized) => zoomNormalized <= 1 - meshActivationZoomNormalized;

    public bool ZoomChanged(float newZoomNormalized) => newZoomNormalized != prevoiusZoomNormalized;

    public bool CouldGenerateOnMove(Vector3 newPosition) => Vector3.DistanceSquared(previousPosition, newPosition) >= 1e-10f && CanShowPalette;

    public void RefreshViewAsynchronous() => ScheduleNextAsynchronousRender(prevoiusZoomNormalized);
    public void RefreshViewSynchronous() => ScheduleNextSynchronousRender(prevoiusZoomNormalized);

    public void ScheduleNextAsynchronousRender(float zoomNormalized) =>
        artRenderScheduler.ScheduleAsynchronous(SCHEDULED_ASYNCHRONOUS_RENDER_ENTRY_ID, GetZoomPhase(zoomNormalized));

    public void ScheduleNextSynchronousRender(float zoomNormalized) =>
        artRenderScheduler.ScheduleSynchronous(SCHEDULED_SYNCHRONOUS_RENDER_ENTRY_ID, GetZoomPhase(zoomNormalized));

    /// <summary>0 where colouring begins and from farther away, 1 from as near as possible.</summary>
    private float GetZoomPhase(float zoomNormalized)
    {
        var threshold = 1 - meshActivationZoomNormalized;
        return threshold == 0 ? 0 : Math.Clamp((threshold - zoomNormalized) / threshold, 0, 1);
    }

    private void OnZoomChanged(float zoom, float zoomNormalized)
    {
        artMaterialsSetup.SetAntialiasingPhase(zoomNormalized, 2 * zoom / ReferenceHeight);
        if (IsEnoughtZoomToRenderMesh(zoomNormalized)) OnEnterToColoringMode.Invoke();
        OnZoomEnd(zoom, zoomNormalized);
    }

    private void OnZoomEnd(float zoom, float zoomNormalized)
    {
        artChagesListener.OnViewChanged();
        prevoiusZoomNormalized = zoomNormalized;
    }

    private void OnMoved(Vector3 position)
    {
        artChagesListener.OnViewChanged();
        previousPosition = position;
    }
}
