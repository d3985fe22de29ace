using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Takes a friend code and shows whose it is, open for as long as this lives.</summary>
public interface IFindFriendDialogComponent : IDisposable
{
    IFindFriendDialogController Controller { get; }
}

public interface IFindFriendDialogController : IDisposable
{
    OrvaneEventSource OnCloseRequested { get; set; }
    OrvaneEventSource<string> OnFindFriendRequested { get; set; }
    OrvaneEventSource OnAddFriendRequested { get; set; }

    /// <summary>Turns from the search to the player who was found; there is no way back.</summary>
    void SetFindingResult(string message, string friendName, Sprite? friendAvatar);

    void SetError(string message);
    void HideFriendSection();
}

public interface IFindFriendDialogView
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }
    OrvaneEventSource<string> OnFindButtonClicked { get; set; }
    OrvaneEventSource OnAddFriendButtonClicked { get; set; }

    void HideFriendSection();
    void ShowResult(string message, string friendName, Sprite? friendAvatar);
    void ShowError(string message);
    void Setup();
    void Close();
}

[AutoRegisterComponent]
public sealed class FindFriendDialogComponent : OrvaneComponent, IFindFriendDialogComponent
{
    private readonly IFindFriendDialogView view = SocialPopupView.Open<IFindFriendDialogView>();

    public FindFriendDialogComponent() => Controller = new FindFriendDialogController(view);

    [AutoDispose] public IFindFriendDialogController Controller { get; }

    protected override void OnDispose()
    {
        view.Close();
        base.OnDispose();
    }
}

public sealed class FindFriendDialogController : OrvaneObject, IFindFriendDialogController
{
    private readonly IFindFriendDialogView view;

    public FindFriendDialogController(IFindFriendDialogView view)
    {
        this.view = view;
        view.Setup();
        view.OnCloseButtonClicked += CreateHandler(OnCloseRequested);
        view.OnAddFriendButtonClicked += CreateHandler(OnAddFriendRequested);
        view.OnFindButtonClicked += CreateHandler<string>(code => OnFindFriendRequested.Invoke(code));
    }

    public OrvaneEventSource OnCloseRequested { get; set; } = new();
    public OrvaneEventSource<string> OnFindFriendRequested { get; set; } = new();
    public OrvaneEventSource OnAddFriendRequested { get; set; } = new();

    public void SetFindingResult(string message, string friendName, Sprite? friendAvatar) => view.ShowResult(message, friendName, friendAvatar);

    public void SetError(string message) => view.ShowError(message);

    public void HideFriendSection() => view.HideFriendSection();
}

[AutoRegisterPopupView(nameof(PopupType.SocialFindFriendDialogPopup))]
public sealed class SocialFindFriendDialogPopup : SocialPopupView, IFindFriendDialogView
{
    // The button that adds appears where the one that finds has been: a double click must not add somebody unseen.
    private const float SecondsToSeeWho = 0.4f;

    [Field] private Button findFriendByCodeButton = null!;
    [Field] private Button inviteFriendButton = null!;
    [Field] private TextEntry codeFriendInputField = null!;
    [Field] private Node foundFriendSection = null!;
    [Field] private Text foundFriendName = null!;
    [Field] private Image foundFriendAvatar = null!;
    [Field] private Text resultText = null!;
    [Field] private Node resultHolder = null!;
    [Field] private Node findSection = null!;
    [Field] private Node descriptionSection = null!;
    [Field] private Text title = null!;
    [Inject] private readonly IApplicationPauseInfo _applicationPauseInfo = null!;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    private double foundAt;

    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();
    public OrvaneEventSource<string> OnFindButtonClicked { get; set; } = new();
    public OrvaneEventSource OnAddFriendButtonClicked { get; set; } = new();

    public void Setup()
    {
        ReportClosing(() => OnCloseButtonClicked.Invoke());
        findFriendByCodeButton.Clicked.AddListener(() => OnFindButtonClicked.Invoke(codeFriendInputField.Value));
        inviteFriendButton.Clicked.AddListener(() =>
        {
            if (GameTime.UnscaledNow - foundAt >= SecondsToSeeWho) OnAddFriendButtonClicked.Invoke();
        });
        codeFriendInputField.KeepOnlyCode();
        codeFriendInputField.Submitted.AddListener(code => OnFindButtonClicked.Invoke(code));
        _applicationPauseInfo.OnApplicationPauseEvent += CreateHandler(() => codeFriendInputField.Deactivate(keepsSelection: true));
        _applicationPauseInfo.OnApplicationUnpauseEvent += CreateAsyncHandler(RefreshInputField);
        title.Content = _localizationProvider.GetTranslationSafe("SocialTab/FIND_FRIEND_DIALOG_TITLE");
        HideFriendSection();
        Async.Run(RefreshInputField);
    }

    public void HideFriendSection()
    {
        foundFriendSection.SetActive(false);
        (foundFriendName.Content, foundFriendAvatar.Sprite) = ("", null);
        resultHolder.SetActive(false);
    }

    public void ShowResult(string message, string friendName, Sprite? friendAvatar)
    {
        resultText.Content = message;
        resultHolder.SetActive(false);
        (foundFriendName.Content, foundFriendAvatar.Sprite) = (friendName, friendAvatar);
        foundFriendSection.SetActive(true);
        descriptionSection.SetActive(false);
        findSection.SetActive(false);
        title.Content = _localizationProvider.GetTranslationSafe("SocialTab/CONFIRM_FRIEND_DIALOG_TITLE");
        foundAt = GameTime.UnscaledNow;
    }

    public void ShowError(string message)
    {
        resultText.Content = message;
        resultHolder.SetActive(true);
        Async.Run(RefreshInputField);
    }

    private async Task RefreshInputField()
    {
        await Async.DelayFrame();
        if (!findSection.IsActive) return;

        codeFriendInputField.MoveCaretToEnd();
        codeFriendInputField.Select();
        codeFriendInputField.Activate();
    }
}
