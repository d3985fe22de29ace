using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>The way back: each screen that opens over another pushes the action that closes it, and a press runs the latest.</summary>
public interface IStackedBackButton
{
    void AddAction(Action action);
    void OnButton();

    /// <summary>Runs once, at the next press, before the action that the press is for.</summary>
    void AddTransparentAction(Action action);

    void RemoveTransparentAction(Action action);
    void RemoveLastActionWithoutInvoking();

    /// <summary>Takes the topmost equal action out, if a press has not done so.</summary>
    void RemoveAction(Action action);

    void ShowButton();

    /// <summary>The back key still works.</summary>
    void HideButton();

    /// <summary>While it is off, neither button nor key does anything.</summary>
    void SwitchBackButtonState(bool isActive);
}

/// <inheritdoc cref="IStackedBackButton"/>
public sealed class StackedBackButton : OrvaneSceneObject, IStackedBackButton
{
    [Field] private float _fadeAnimationDuration = 0.5f;
    [Field] private float _statsOffsetToMove = 100;
    [Field] private float _delayBeforeAlpha = 0.3f;
    [Field] private Group _backButtonCanvasGroup = null!;
    [Field] private Rectangle _statsRT = null!;
    [Inject] private readonly IBackButtonController _backButtonController = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreen = null!;
    [Inject] private readonly BackButtonConfig _config;

    private readonly ButtonActionRepository _buttonActionRepository = new();
    private readonly TransparentButtonActionRepository _transparentButtonActionRepository = new();
    private BackButtonAnimator? _backButtonAnimator;
    private bool _nativeBackEnabled;
    private bool _isBackButtonActive;
    private bool wasKeyTaken;

    /// <summary>Whether a press would close something.</summary>
    public bool HasActions => !_buttonActionRepository.IsEmpty;

    public void Initialize(bool nativeBackEnabled)
    {
        (_nativeBackEnabled, _isBackButtonActive) = (nativeBackEnabled, true);
        _backButtonAnimator ??= new BackButtonAnimator(_statsRT, _fadeAnimationDuration, _statsOffsetToMove, _delayBeforeAlpha, _backButtonCanvasGroup);
    }

    public void AddAction(Action action)
    {
        if (_buttonActionRepository.IsEmpty) ShowButton();
        _buttonActionRepository.Push(action);
    }

    public void OnButton()
    {
        if (_isBackButtonActive) RemoveLastActionAndTryInvoke(invoke: true);
    }

    public void AddTransparentAction(Action action) => _transparentButtonActionRepository.Add(action);
    public void RemoveTransparentAction(Action action) => _transparentButtonActionRepository.RemoveTransparentAction(action);
    public void RemoveLastActionWithoutInvoking() => RemoveLastActionAndTryInvoke(invoke: false);
    public void RemoveAction(Action action) => _buttonActionRepository.RemoveFromStack(action);
    public void ShowButton() => Async.RunAfterFrame(() => _backButtonAnimator?.PlayForward());
    public void HideButton() => Async.RunAfterFrame(() => _backButtonAnimator?.PlayBackward());
    public void SwitchBackButtonState(bool isActive) => _isBackButtonActive = isActive;

    public void Clear()
    {
        _buttonActionRepository.Clear();
        _transparentButtonActionRepository.Clear();
        Async.RunAfterFrame(HideIfEmpty);
    }

    protected override void OnUpdate()
    {
        // A phone's button may be brushed by accident, and is off where that would cost a place of thousands; nobody brushes a keyboard.
        // While something loads there is nothing to leave.
        var isHeard = (_nativeBackEnabled || Input.IsMouse) && !_loadingScreen.IsActive;
        if (isHeard && Input.WentDown(Key.Escape) && !wasKeyTaken && !_backButtonController.HasActions()) OnButton();
    }

    // A popup answers the key earlier in the frame, and may be gone by the time it is asked for here.
    protected override void OnLateUpdate() => wasKeyTaken = _backButtonController.HasActions();

    protected override void OnDispose()
    {
        _backButtonAnimator?.Kill();
        base.OnDispose();
    }

    private void RemoveLastActionAndTryInvoke(bool invoke)
    {
        if (_buttonActionRepository.Pop() is { } action)
        {
            if (invoke)
            {
                _transparentButtonActionRepository.InvokeAll();
                action();
            }

            Async.RunAfterFrame(HideIfEmpty);
        }
        else if (!invoke) OVL.Warning("Trying to invoke back buy there are no actions!");
        // At a keyboard the key answers in every game.
        else if (_config.ExitWarningOnNoActionsEnabled || Input.IsMouse)
            GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(PopupType.ExitPopup, null, null);
    }

    private void HideIfEmpty()
    {
        if (_buttonActionRepository.IsEmpty) _backButtonAnimator?.PlayBackward();
    }
}
