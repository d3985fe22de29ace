using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public interface IViewportVisibilityNotificationReceiver
{
    /// <summary>Whose place counts; also the receiver's key.</summary>
    Rectangle VisibilityRect { get; }

    /// <summary>Once for each time that the item comes into view from far away.</summary>
    MutableAction<ViewportVisibility> OnFirstVisibleAfterNotVisible { get; set; }

    MutableAction<ViewportVisibility> OnViewChangedWhileVisible { get; set; }
    MutableAction<ViewportVisibility> OnVisible { get; set; }
    MutableAction OnSemiVisible { get; set; }
    MutableAction OnInvisible { get; set; }
    ViewportVisibility? Visibility { get; }

    /// <returns>Whether the visibility is another one now.</returns>
    bool TryRefreshVisibility(ViewportVisibility? visibility);
}

/// <inheritdoc cref="IViewportVisibilityNotificationReceiver"/>
public class ViewportVisibilityNotificationReceiver : OrvaneSceneObject, IViewportVisibilityNotificationReceiver
{
    [Field] private Rectangle visibilityRect = null!;
    [Inject] private readonly IViewportVisibilityNotifier _notifier = null!;
    private bool registered;
    private bool canBeVisible = true;
    private bool wasInvokedFirstVisibleAfterNotVisible;

    public Rectangle VisibilityRect => visibilityRect;
    public MutableAction<ViewportVisibility> OnFirstVisibleAfterNotVisible { get; set; } = new();
    public MutableAction<ViewportVisibility> OnViewChangedWhileVisible { get; set; } = new();
    public MutableAction<ViewportVisibility> OnVisible { get; set; } = new();
    public MutableAction OnSemiVisible { get; set; } = new();
    public MutableAction OnInvisible { get; set; } = new();
    public ViewportVisibility? Visibility { get; private set; }

    /// <summary>Keeps the item invisible while its view is closed.</summary>
    public void SetCanBeVisible(bool value)
    {
        canBeVisible = value;
        TryRefreshVisibility(Visibility);
    }

    public bool TryRefreshVisibility(ViewportVisibility? visibility)
    {
        if (!canBeVisible && visibility is not null) visibility = ViewportVisibility.Invisible;
        var before = Visibility;
        if (visibility == before) return false;

        Visibility = visibility;
        switch (visibility)
        {
            case ViewportVisibility.VisibleInInnerView or ViewportVisibility.VisibleInOuterView:
                BecomeVisible(visibility.Value, before);
                break;
            case ViewportVisibility.SemiVisible:
                OnSemiVisible.Invoke();
                break;
            case ViewportVisibility.Invisible:
                wasInvokedFirstVisibleAfterNotVisible = false;
                OnInvisible.Invoke();
                break;
            default:
                OVL.Error($"Not supported visibility: {visibility}");
                break;
        }

        return true;
    }

    /// <summary>Where derived classes join their own events.</summary>
    protected virtual void AttachToCallbacks() { }

    protected override void OnWake()
    {
        base.OnWake();
        AttachToCallbacks();
        _notifier.Register(this);
        registered = true;
    }

    protected override void OnDestroyed()
    {
        if (registered) _notifier.Unregister(this);
        registered = false;
        base.OnDestroyed();
    }

    private void BecomeVisible(ViewportVisibility visibility, ViewportVisibility? before)
    {
        if (before is null or ViewportVisibility.Invisible) OnSemiVisible.Invoke();
        else if (before != ViewportVisibility.SemiVisible) OnViewChangedWhileVisible.Invoke(visibility);
        OnVisible.Invoke(visibility);
        if (wasInvokedFirstVisibleAfterNotVisible) return;

        wasInvokedFirstVisibleAfterNotVisible = true;
        OnFirstVisibleAfterNotVisible.Invoke(visibility);
    }
}

/// <summary>Shows by a colour what the item is told.</summary>
public sealed class DebugVisibilityNotificationReceiver : ViewportVisibilityNotificationReceiver
{
    [Field] private Image debugImage = null!;

    public void SimulateLoadTexture() => debugImage.Color = new Color(0, 1, 0);

    public void SimulateUnloadTexture() => debugImage.Color = Color.Black;

    protected override void AttachToCallbacks()
    {
        OnVisible.Add(_ => SimulateLoadTexture());
        OnInvisible.Add(SimulateUnloadTexture);
    }
}

/// <summary>Runs the pass of each frame, after the lists have moved and made their rows.</summary>
[UpdateOrder(10)]
public sealed class ViewportVisibilityUpdater : OrvaneSceneObject
{
    [Inject] private readonly IViewportVisibilityNotifier _notifier = null!;

    protected override void OnUpdate() => _notifier.Update();
}
