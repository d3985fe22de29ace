using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>
/// Shows a picture that comes later, with a placeholder in its colour until then. In a long list it loads what is near the
/// screen and gives up what has left it.
/// </summary>
public abstract class AsyncTextureVisualsBase : OrvaneSceneObject
{
    private const float LINE_COLOR_FACTOR = 1.4f;

    [Field] private Group loadingHolder = null!;
    [Field] private Group loadedHolder = null!;
    [Field] private RawImage loadedTextureImage = null!;
    [Field] private Image loadingBackgroundImage = null!;
    [Field] private RawImage loadingTextureImage = null!;
    private IThemesManager? _themesManager;
    private EventSink<bool>? darkModeSink;
    private bool wasNoConnection;

    /// <summary>Not injected: what lies in a hidden tile is filled before it wakes.</summary>
    protected IThemesManager ThemesManager => _themesManager ??= GetDependency<IThemesManager>();

    protected Group LoadingHolder => loadingHolder;
    protected Group LoadedHolder => loadedHolder;
    public RawImage LoadedTextureImage => loadedTextureImage;
    protected RawImage LoadingTextureImage => loadingTextureImage;
    protected IViewportVisibilityNotificationReceiver? VisibilityReceiver { get; private set; }
    protected IResourceHandler? ResourceHandler { get; private set; }
    protected AsyncTextureVisualsAnimator? Animator { get; set; }
    protected bool IsInitialized { get; private set; }

    public void InitBase(IViewportVisibilityNotificationReceiver receiver)
    {
        SetVisibilityNotificationReceiver(receiver);
        InitBase();
    }

    public void InitBase()
    {
        loadedTextureImage.Color = loadedTextureImage.Color.ChangeA(1);
        StopFollowingDarkMode();
        ThemesManager.OnDarkModeStateChanged += darkModeSink = CreateHandler<bool>(_ => TryRefreshVisuals());
        IsInitialized = true;
    }

    public void SetVisibilityNotificationReceiver(IViewportVisibilityNotificationReceiver? receiver)
    {
        if (VisibilityReceiver is { } previous)
        {
            previous.OnFirstVisibleAfterNotVisible.Remove(OnFirstVisibleAfterNotVisible);
            previous.OnViewChangedWhileVisible.Remove(OnVisible);
            previous.OnVisible.Remove(OnVisible);
            previous.OnInvisible.Remove(UnloadAndClearResourceHandler);
        }

        VisibilityReceiver = receiver;
        if (receiver is null) return;

        receiver.OnFirstVisibleAfterNotVisible.Add(OnFirstVisibleAfterNotVisible);
        receiver.OnViewChangedWhileVisible.Add(OnVisible);
        receiver.OnVisible.Add(OnVisible);
        receiver.OnInvisible.Add(UnloadAndClearResourceHandler);
    }

    public virtual void ClearState() => StopFollowingDarkMode();

    /// <summary>Back to the placeholder.</summary>
    public virtual void UnloadAndClearResourceHandler()
    {
        if (ResourceHandler is not { } handler) return;

        loadedTextureImage.Texture = null;
        loadedTextureImage.SharedMaterial = null;
        handler.StateHandler.OnStateChanged.Remove(OnStateChanged);
        handler.Release();
        ResourceHandler = null;
        if (IsInitialized) Animator?.AnimateTo(AsyncTextureVisualsAnimator.State.Loading, skipAnimation: true);
    }

    protected virtual void SetBackgroundImagesColor(Color color) => SetBackgroundImagesColor(color, color * LINE_COLOR_FACTOR);

    protected void SetBackgroundImagesColor(Color backgroundColor, Color linesColor) =>
        (loadingBackgroundImage.Color, loadingTextureImage.Color) = (backgroundColor, linesColor);

    protected abstract void TryRefreshVisuals();

    protected abstract void LoadTextureResource(TaskPriority priority);

    protected void OnResourceHandlerChanged(IResourceHandler handler, bool isTakingTooLong)
    {
        if (ResourceHandler is { } previous)
        {
            previous.StateHandler.OnStateChanged.Remove(OnStateChanged);
            previous.Release();
        }

        ResourceHandler = handler;
        AnimateBasedOnNewState(handler.StateHandler.State, skipAnimation: true, isTakingTooLong);
        handler.StateHandler.OnStateChanged.Add(OnStateChanged);
    }

    protected void AnimateBasedOnNewState(ResourceProvisionTaskState state, bool skipAnimation, bool isTakingTooLong)
    {
        if (isTakingTooLong && Orl.Get<IInternetChecker>()!.LastInternetQuality is InternetQuality.NoConnection or InternetQuality.VerySlow)
        {
            Animator!.AnimateTo(AsyncTextureVisualsAnimator.State.NoConnection, skipAnimation);
            wasNoConnection = true;
        }
        else if (ResourcesProvisionHelper.InProgressStates.Contains(state) && !wasNoConnection)
            Animator!.AnimateTo(AsyncTextureVisualsAnimator.State.Loading, skipAnimation);
        else if (state == ResourceProvisionTaskState.Finished)
        {
            Animator!.AnimateTo(AsyncTextureVisualsAnimator.State.Loaded, skipAnimation);
            wasNoConnection = false;
        }
    }

    protected override void OnDestroyed()
    {
        if (IsInitialized) SetVisibilityNotificationReceiver(null);
        base.OnDestroyed();
    }

    private void StopFollowingDarkMode()
    {
        if (darkModeSink is not null) ThemesManager.OnDarkModeStateChanged.UnregisterHandler(darkModeSink);
        darkModeSink = null;
    }

    private void OnStateChanged(ResourceProvisionTaskState state) => AnimateBasedOnNewState(state, skipAnimation: false, isTakingTooLong: false);

    private void OnFirstVisibleAfterNotVisible(ViewportVisibility visibility)
    {
        if (ToPriority(visibility) is { } priority) LoadTextureResource(priority);
    }

    private void OnVisible(ViewportVisibility visibility)
    {
        if (ResourceHandler is { StateHandler.IsEnded: false } handler && ToPriority(visibility) is { } priority) handler.ChangePriority(priority);
    }

    private TaskPriority? ToPriority(ViewportVisibility visibility)
    {
        switch (visibility)
        {
            case ViewportVisibility.VisibleInOuterView: return TaskPriority.Low;
            case ViewportVisibility.VisibleInInnerView: return TaskPriority.Normal;
            default:
                OVL.Error("Invalid ViewportVisibility value! Rect should be visible here!");
                return null;
        }
    }
}
