using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Follows the pen, before the input of the frame is worked with.</summary>
[UpdateOrder(-20)]
public sealed class PenInputIntercept : OrvaneSceneObject
{
    private const float TAP_TIME = 0.7f;

    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;
    [Inject] private readonly IAdaptingEventSystemDragThreshold _dragThreshold = null!;
    private readonly List<ApplePencilDataProvider> dataProviders = [];
    private ViewCamera worldCamera = null!;
    private double lastDownTime;

    public MutableAction OnApplePenDown { get; } = new();
    public MutableAction OnApplePenUpdate { get; } = new();
    public MutableAction OnApplePenUp { get; } = new();
    public MutableAction OnApplePenTap { get; } = new();

    public bool IsPenTouchingScreen { get; private set; }
    public ApplePenData PenData { get; private set; } = new();

    public void Initialize(ViewCamera worldCamera)
    {
        this.worldCamera = worldCamera;
        (PenData, IsPenTouchingScreen) = (new ApplePenData(), false);
        dataProviders.Add(new StandardApplePencilDataProvider());
        if (_changeApplePencilSettings.CouldUseCustomInput) dataProviders.Add(new CustomApplePencilDataProvider());
    }

    public Vector2 GetSwipeScreenDelta() => PenData.touchPositionScreen - PenData.startTouchPositionScreen;

    public Vector2 GetWorldDelta()
    {
        var way = CalcWorldPosition(PenData.touchPositionScreen) - CalcWorldPosition(PenData.prevTouchPositionScreen);
        return new Vector2(way.X, way.Y);
    }

    protected override void OnUpdate() => UpdatePenData();

    protected override void OnDisabled()
    {
        foreach (var provider in dataProviders) provider.Dispose();
        dataProviders.Clear();
    }

    private void UpdatePenData()
    {
        if (dataProviders.Count == 0) return;

        var provider = dataProviders[^1];
        foreach (var candidate in dataProviders)
        {
            if (!candidate.WillBeDataValidForSure()) continue;

            provider = candidate;
            break;
        }

        SendEvents(provider.GetPencilData(PenData).isTouch);
    }

    private void SendEvents(bool isTouchInFrame)
    {
        if (isTouchInFrame && !IsPenTouchingScreen)
        {
            PenData.startTouchPositionScreen = PenData.prevTouchPositionScreen = PenData.touchPositionScreen;
            lastDownTime = GameTime.UnscaledNow;
            OnApplePenDown.Invoke();
        }
        else if (isTouchInFrame) OnApplePenUpdate.Invoke();
        else if (IsPenTouchingScreen)
        {
            OnApplePenUp.Invoke();
            if (GetSwipeScreenDelta().Length() < 2 * _dragThreshold.GetThreshold() && GameTime.UnscaledNow - lastDownTime < TAP_TIME) OnApplePenTap.Invoke();
        }

        IsPenTouchingScreen = isTouchInFrame;
    }

    private Vector3 CalcWorldPosition(Vector2 screenPosition) => worldCamera.ScreenToWorld(new Vector3(screenPosition, 0));
}
