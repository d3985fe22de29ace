/*
 * Runs one document popup from InitBase to its destruction. InitBase wires the document, hides the
 * popup element and shows it two frames later. Closing either adds the hidden class, whose
 * transition end destroys the popup, or waits for the fader's next OnFadedIn. Both ways end in
 * DestroyPopup, as does ForceClose. IsClosing stops a second close request, _isDestroying a second
 * destruction, and the two stored callbacks are emptied as they are called.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>
/// A popup that is an interface document. Its element "popup" begins with the class "popup--hidden"; the way to and from
/// that class is the popup's animation.
/// </summary>
public abstract class GenericUiDocumentPopup : OrvaneSceneObject, IUIPopupController
{
    private const string PopupElementName = "popup";
    private const string CloseButtonName = "close-button";
    private const string AnswersEnterClass = "answers-enter";
    private const string HiddenClass = "popup--hidden";
    private const int FramesToWaitForLayoutPass = 2;

    private readonly TaskCompletionSource _closingUtcs = new();
    private UiDocumentLocalizer? _localizer;
    private Document _document = null!;
    private Element _popup = null!;
    private Element? _closeButton;
    private PopupType _popupType;
    private Action<PopupType>? _onPopupClosedForSystem;
    private Action? _onPopupClosed;
    private Fader? _fader;
    private bool _waitForFaderToClose;
    private bool _isDestroying;

    public virtual OrvaneEventSource OnFullyClosedPopup { get; set; } = new();

    /// <inheritdoc cref="UIPopup.IsClosing"/>
    public bool IsClosing { get; private set; }

    /// <summary>The topmost element of the popup's document.</summary>
    protected Element Root => _document.Root!;

    public void InitBase(PopupType popupType, Action? onPopupClosed, Action<PopupType> onPopupClosedForSystem, Fader? fader)
    {
        _popupType = popupType;
        _onPopupClosed = onPopupClosed;
        _onPopupClosedForSystem = onPopupClosedForSystem;
        _fader = fader;
        _localizer = Get<UiDocumentLocalizer>();
        _document = Get<Document>()!;
        _popup = Root.Find(PopupElementName)!;
        _closeButton = Root.Find(CloseButtonName);
        _closeButton?.Clicked.AddListener(OnBackButtonClicked);
        _popup.TransitionEnded.AddListener(OnTransitionEnd);
        if (_localizer != null) Terms.LanguageChanged += _localizer.Apply;
        Initialize();
        // Comes after Initialize, so that the elements it sets up are there to be localized.
        if (_localizer != null) _localizer.Apply();
        Hide();
        // The element has to be laid out in its hidden state first, or taking the class away would
        // start no transition.
        Async.RunAfterFrame(Show, FramesToWaitForLayoutPass);
    }

    public void OnBackButtonClicked()
    {
        if (IsClosing) return;

        OnBackButton();
        ClosePopup();
    }

    public virtual void ClosePopup()
    {
        if (IsClosing) return;

        IsClosing = true;
        if (!_waitForFaderToClose || _fader == null)
        {
            // Closed before it was ever seen, there is no way back to hidden whose end would be told.
            if (_popup.HasClass(HiddenClass)) DestroyPopup(callsBack: true);
            else Hide();
            return;
        }

        // The opener is told now, not once the screen is covered. TellClosed empties the callback,
        // so the later destruction has only the system left to tell.
        TellClosed();
        _fader.OnFadedIn += OnFadedToLoading;
    }

    /// <inheritdoc cref="UIPopup.FinishClosing"/>
    public void FinishClosing()
    {
        // If OnFullyClosed has thrown, DestroyPopup never reached TellSystem, and the system is
        // told here. Otherwise its callback is already gone and nothing happens.
        if (_isDestroying) TellSystem();
        else DestroyPopup(callsBack: true);
    }

    /// <summary>Removes the popup; who opened it is not told.</summary>
    public void ForceClose() => DestroyPopup(callsBack: false);

    public void RegisterOnClose(EventSink sink) => OnFullyClosedPopup.Join(sink);

    public virtual void SetWaitForFaderToClose(bool waitForFaderToClose) => _waitForFaderToClose = waitForFaderToClose;

    public Task WaitUntilClosed() => _closingUtcs.Task;

    /// <inheritdoc cref="UIPopup.AddClosedCallback"/>
    internal void AddClosedCallback(Action? onClosed) => _onPopupClosed += onClosed;

    protected new abstract void Initialize();

    protected abstract void OnFullyClosed();

    /// <inheritdoc cref="UIPopup.OnBackButton"/>
    protected abstract void OnBackButton();

    protected override void OnUpdate()
    {
        // The pattern matches exactly one element: with none or two of that class, Enter does
        // nothing.
        if (Input.WentDown(Key.Enter) && Root.FindAll(AnswersEnterClass) is [var button] && HitTest.Reaches(button.Node)) button.Clicked.Invoke();
    }

    protected override void OnDispose()
    {
        // Frees whoever awaits the closing when the node goes without DestroyPopup; after it, this
        // changes nothing.
        _closingUtcs.TrySetResult();
        _closeButton?.Clicked.RemoveListener(OnBackButtonClicked);
        _popup?.TransitionEnded.RemoveListener(OnTransitionEnd);
        if (_localizer is not null) Terms.LanguageChanged -= _localizer.Apply;
        if (_fader != null) _fader.OnFadedIn -= OnFadedToLoading;
        base.OnDispose();
    }

    private void Show()
    {
        // A close during the two frames of waiting wins.
        if (!IsClosing) _popup.RemoveClass(HiddenClass);
    }

    private void Hide() => _popup.AddClass(HiddenClass);

    private void OnTransitionEnd()
    {
        // The end of the showing transition lands here, too, but then the hidden class is gone and
        // nothing happens.
        if (IsClosing && _popup.HasClass(HiddenClass)) DestroyPopup(callsBack: true);
    }

    private void OnFadedToLoading() => DestroyPopup(callsBack: false);

    private void DestroyPopup(bool callsBack)
    {
        if (_isDestroying) return;

        // Set before a callback runs, so that a listener that closes the popup again returns at
        // once.
        _isDestroying = IsClosing = true;
        try
        {
            OnFullyClosed();
            _closingUtcs.TrySetResult();
            TellSystem();
            if (callsBack) TellClosed();
        }
        finally
        {
            // Reached even when a callback throws, so the popup does not stay on the screen.
            Destroy(Node);
        }
    }

    private void TellSystem()
    {
        var tell = _onPopupClosedForSystem;
        // Emptied before the call: a FinishClosing from inside the callback finds nobody left to
        // tell.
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
