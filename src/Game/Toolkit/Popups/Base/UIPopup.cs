using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>
/// A popup made from a template. New ones put <see cref="GenericUIPopup"/> on the template's root and their own logic into
/// a <see cref="UIPopupView"/> beside it.
/// </summary>
public abstract class UIPopup : OrvaneSceneObject, IUIPopupController
{
    private const float ANIMATION_IN_DURATION = 0.3f;
    private const float ANIMATION_OUT_DURATION = 0.15f;
    private const float START_SCALE = 0.4f;
    private const float RATIO_1_2_SCALE = 0.825f;
    private const Easing IN_EASE = Easing.OutCubic;
    private const Easing OUT_EASE = Easing.Linear;

    [Field] private Canvas? mainCanvas;

    /// <summary>Leaves the header with its counters bright above the dimming.</summary>
    [Field] private bool showHeaderBar;

    [Field] private bool supportForNotch;
    [Field] private bool disableSkeletonBackground;

    /// <summary>Whether a tap beside the popup closes it.</summary>
    [Field] private bool hasBackButtonOnBackground = true;

    /// <summary>For a popup that comes by itself: a click that was meant for what lies below must not close it unseen.</summary>
    [Field] private float secondsBeforeBackground;

    [Field] private bool waitForFaderToClose;
    [Field] private bool overrideSortingOrder;
    [Field] private CanvasOrder customSortingOrder;
    [Field] private Node holder = null!;
    [Field] private Group? holderToFade;
    [Field] private bool disablePopupFade;
    [Field] private bool shouldAnimateScale = true;
    [Field] private Rectangle? holderToScale;
    [Field] private bool spawnRatioScaler = true;

    private readonly TaskCompletionSource _closingUtcs = new();
    private PopupSkeleton? _skeleton;
    private PopupType _popupType;
    private Action<PopupType>? _onPopupClosedForSystem;
    private Action? _onPopupClosed;
    private Sequence? _sequenceAnimation;
    private Fader? _fader;
    private bool _animationHasStarted;
    private bool _isDestroying;

    public virtual OrvaneEventSource OnFullyClosedPopup { get; set; } = new();

    public Node Holder => holder;

    /// <summary>From the request to close on.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>Growing the holder itself would fight with its scale for the screen's ratio.</summary>
    public bool ShouldShowScaleHolderWarning => shouldAnimateScale && holderToScale != null && holderToScale.Node == holder;

    public void InitBase(
        PopupType popupType, Action? onPopupClosed, Action<PopupType> onPopupClosedForSystem, PopupSkeleton skeleton, Fader? fader)
    {
        _popupType = popupType;
        _onPopupClosed = onPopupClosed;
        _onPopupClosedForSystem = onPopupClosedForSystem;
        _skeleton = skeleton;
        _fader = fader;

        if (!disableSkeletonBackground) skeleton.Backgrounds.Node.SetActive(true);
        mainCanvas = skeleton.Node.Parent?.GetInParents<Canvas>(includeInactive: true);
        if (mainCanvas != null) mainCanvas.Node.GetOrAdd<PopupCanvasOrder>().Want(this, showHeaderBar ? CanvasOrder.PopupsBelowHeader : CanvasOrder.Popups);
        if (overrideSortingOrder)
        {
            var ownCanvas = skeleton.Node.GetOrAdd<Canvas>();
            (ownCanvas.OverridesOrder, ownCanvas.Order) = (true, customSortingOrder);
        }

        Node.SetActive(true);
        holder.SetActive(true);
        if (supportForNotch) MoveBelowNotch();
        // A back key that is not told which button to press does what a tap beside the popup does.
        foreach (var support in Node.GetAllInChildren<BackButtonSupport>()) support.SetUsualButton(skeleton.FullscreenBackButton);
        Initialize();
        if (spawnRatioScaler) UsingObjectScope(AddRatioScaler);
        InitAnimation(skeleton);
        Async.RunAfterFrame(StartShowingAnimation);
    }

    public void OnBackButtonClicked()
    {
        if (IsClosing) return;

        OnBackButton();
        ClosePopup();
    }

    public virtual void ClosePopup()
    {
        if (IsClosing || _isDestroying) return;

        if (mainCanvas != null) mainCanvas.Node.Get<PopupCanvasOrder>()?.Release(this);
        if (_skeleton == null) return;

        IsClosing = true;
        // What lets clicks through while it is open does so to its end.
        _skeleton.InputBlocker.SetActive(!disableSkeletonBackground);
        Input.LetPressesWaitFor(_skeleton.Node);
        if (!waitForFaderToClose || _fader == null)
        {
            StartClosingAnimation();
            return;
        }

        TellClosed();
        _fader.OnFadedIn += OnFadedToLoading;
    }

    /// <summary>Ends a popup that is on its way out.</summary>
    public void FinishClosing()
    {
        if (_isDestroying) TellSystem();
        else DestroyPopup(isForced: false);
    }

    /// <summary>Removes the popup at once; nobody is told.</summary>
    public void ForceClose() => DestroyPopup(isForced: true);

    public virtual void SetWaitForFaderToClose(bool waitForFaderToClose) => this.waitForFaderToClose = waitForFaderToClose;

    public Task WaitUntilClosed() => _closingUtcs.Task;

    public T Cast<T>() where T : UIPopup => (T)this;

    /// <summary>One more who wants to know when the popup has closed.</summary>
    internal void AddClosedCallback(Action? onClosed) => _onPopupClosed += onClosed;

    protected new abstract void Initialize();

    protected virtual void OnFullyShown() { }

    /// <summary>From now on a tap beside the popup counts.</summary>
    protected virtual void LetBackgroundClose() => _skeleton!.BackButtonImage.Enabled = hasBackButtonOnBackground;

    protected abstract void OnFullyClosed();

    /// <summary>The player leaves the popup by the back key or by a tap beside it; it closes afterwards.</summary>
    protected abstract void OnBackButton();

    protected override void OnDispose()
    {
        _sequenceAnimation?.Kill();
        if (mainCanvas != null) mainCanvas.Node.Get<PopupCanvasOrder>()?.Release(this);
        if (_fader != null) _fader.OnFadedIn -= OnFadedToLoading;
        _closingUtcs.TrySetResult();
        base.OnDispose();
    }

    private void MoveBelowNotch()
    {
        using var adjuster = CreateUseCase<IScreenWithHeaderAdjuster>();
        holder.Rectangle!.AnchoredPosition -= new Vector2(0, adjuster.TopUnsafeAreaOffset);
    }

    private void AddRatioScaler() => holder.Add<RatioScale>().SupportSquared(new RatioScaleData { uniformScale = RATIO_1_2_SCALE });

    private void InitAnimation(PopupSkeleton skeleton)
    {
        skeleton.Backgrounds.SetBackground();
        var mainGroup = skeleton.Backgrounds.GetMainUiGroup();
        mainGroup.SetAlphaAndClickable(0);
        _sequenceAnimation = Fade(skeleton, 1, 1, ANIMATION_IN_DURATION, IN_EASE, InputWorkingWhenAlpha.GreaterThanZero);
        if (holderToFade != null && !disablePopupFade) holderToFade.SetAlphaAndClickable(0);
        if (holderToScale != null && shouldAnimateScale) holderToScale.Node.LocalScale = new Vector3(START_SCALE);
        _sequenceAnimation.OnEnd(() => Async.RunAfterTime(LetBackgroundClose, secondsBeforeBackground)).OnEnd(OnFullyShown);
        _sequenceAnimation.Pause();
    }

    private void StartShowingAnimation()
    {
        if (IsClosing || _isDestroying) return;

        _animationHasStarted = true;
        _sequenceAnimation!.Play();
    }

    private void StartClosingAnimation()
    {
        if (!_animationHasStarted)
        {
            OnCloseAnimationEnd();
            return;
        }

        // From where the popup is now: one that is closed while it still opens must not jump to its full size first.
        _sequenceAnimation!.Kill();
        _sequenceAnimation = Fade(_skeleton!, 0, START_SCALE, ANIMATION_OUT_DURATION, OUT_EASE, InputWorkingWhenAlpha.GreaterThanZero);
        _sequenceAnimation.OnEnd(OnCloseAnimationEnd);
    }

    private Sequence Fade(PopupSkeleton skeleton, float alpha, float scale, float seconds, Easing easing, InputWorkingWhenAlpha backgroundInput)
    {
        var mainGroup = skeleton.Backgrounds.GetMainUiGroup();
        var sequence = new Sequence();
        sequence.Insert(0, Tween.To(() => mainGroup.Alpha, value => mainGroup.SetAlphaAndClickable(value, backgroundInput), alpha, seconds).Ease(easing));
        if (holderToFade is { } group && group != null)
            sequence.Insert(0, Tween.To(() => group.Alpha, value => group.SetAlphaAndClickable(value), alpha, seconds).Ease(easing));
        if (shouldAnimateScale && holderToScale != null)
            sequence.Insert(0, holderToScale.Node.TweenScale(scale, seconds).Ease(easing));
        sequence.For(Node);
        return sequence;
    }

    private void OnCloseAnimationEnd()
    {
        try
        {
            DestroyPopup(isForced: false);
        }
        catch (Exception exception)
        {
            OVL.Error($"Exception e: {exception.Message} stackstrace: {exception.StackTrace}");
        }
    }

    private void OnFadedToLoading() => DestroyPopup(isForced: false);

    private void DestroyPopup(bool isForced)
    {
        if (_isDestroying) return;

        _isDestroying = IsClosing = true;
        if (_fader != null) _fader.OnFadedIn -= OnFadedToLoading;
        try
        {
            OnFullyClosed();
            _closingUtcs.TrySetResult();
            if (isForced) return;

            TellSystem();
            TellClosed();
        }
        finally
        {
            // Whatever a listener does, the dimmed background must not stay.
            var node = _skeleton == null ? Node : _skeleton.Node;
            if (isForced) DestroyNow(node);
            else Destroy(node);
        }
    }

    private void TellSystem()
    {
        var tell = _onPopupClosedForSystem;
        _onPopupClosedForSystem = null;
        tell?.Invoke(_popupType);
    }

    private void TellClosed()
    {
        var tell = _onPopupClosed;
        _onPopupClosed = null;
        tell?.Invoke();
    }
}
