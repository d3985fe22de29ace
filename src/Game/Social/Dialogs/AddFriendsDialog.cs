using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>The player's own code and the ways to a new friend, open from <see cref="Create"/> until this is disposed.</summary>
public interface IAddFriendComponent : IDisposable
{
    IAddFriendController Controller { get; }
    void Create();
}

public interface IAddFriendController : IDisposable
{
    OrvaneEventSource OnCopyCodeRequested { get; set; }
    OrvaneEventSource OnFindFriendByCodeRequested { get; set; }
    OrvaneEventSource OnShareYourLinkRequested { get; set; }
    OrvaneEventSource OnCloseRequested { get; set; }

    void SetCode(string code);
}

public interface ISocialAddFriendsDialogView
{
    OrvaneEventSource OnCopyCodeButtonClicked { get; set; }
    OrvaneEventSource OnFindFriendByCodeButtonClicked { get; set; }
    OrvaneEventSource OnShareYourLinkClicked { get; set; }
    OrvaneEventSource OnCloseButtonClicked { get; set; }

    void CreateStartView();
    void SetCode(string code);
    void Close();
}

[AutoRegisterComponent]
public sealed class AddFriendsDialogComponent : OrvaneComponent, IAddFriendComponent
{
    private ISocialAddFriendsDialogView? view;

    [AutoDispose] public IAddFriendController Controller { get; private set; } = null!;

    public void Create() => Controller = new AddFriendsDialogController(view = SocialPopupView.Open<ISocialAddFriendsDialogView>());

    protected override void OnDispose()
    {
        view?.Close();
        base.OnDispose();
    }
}

public sealed class AddFriendsDialogController : OrvaneObject, IAddFriendController
{
    private readonly ISocialAddFriendsDialogView view;

    public AddFriendsDialogController(ISocialAddFriendsDialogView view)
    {
        this.view = view;
        view.CreateStartView();
        view.OnCopyCodeButtonClicked += CreateHandler(OnCopyCodeRequested);
        view.OnFindFriendByCodeButtonClicked += CreateHandler(OnFindFriendByCodeRequested);
        view.OnShareYourLinkClicked += CreateHandler(OnShareYourLinkRequested);
        view.OnCloseButtonClicked += CreateHandler(OnCloseRequested);
    }

    public OrvaneEventSource OnCopyCodeRequested { get; set; } = new();
    public OrvaneEventSource OnFindFriendByCodeRequested { get; set; } = new();
    public OrvaneEventSource OnShareYourLinkRequested { get; set; } = new();
    public OrvaneEventSource OnCloseRequested { get; set; } = new();

    public void SetCode(string code) => view.SetCode(code);
}

[AutoRegisterPopupView(nameof(PopupType.SocialAddFriendsDialogPopup))]
public sealed class AddFriendsDialogView : SocialPopupView, ISocialAddFriendsDialogView
{
    private const float CopiedSeconds = 1.5f;

    [Field] private Button copyCodeButton = null!;
    [Field] private Button findFriendByCodeButton = null!;
    [Field] private Button shareYourFriendCodeButton = null!;
    [Field] private Button? inviteSomeoneNewButton;
    [Field] private Text yourCodeText = null!;
    [Field] private Node copiedMark = null!;

    public OrvaneEventSource OnCopyCodeButtonClicked { get; set; } = new();
    public OrvaneEventSource OnFindFriendByCodeButtonClicked { get; set; } = new();
    public OrvaneEventSource OnShareYourLinkClicked { get; set; } = new();
    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();

    public void CreateStartView()
    {
        copyCodeButton.Clicked.AddListener(() => Async.Run(Copy, allowMultipleInvocations: true));
        findFriendByCodeButton.Clicked.AddListener(() => OnFindFriendByCodeButtonClicked.Invoke());
        shareYourFriendCodeButton.Clicked.AddListener(() => OnShareYourLinkClicked.Invoke());
        ReportClosing(() => OnCloseButtonClicked.Invoke());
        if (inviteSomeoneNewButton != null) inviteSomeoneNewButton.Node.SetActive(false);
        yourCodeText.Content = Terms.Translate("NextGame/fetching");
        copyCodeButton.Node.SetActive(false);
    }

    public void SetCode(string code)
    {
        yourCodeText.Content = code;
        copyCodeButton.Node.SetActive(true);
    }

    private async Task Copy()
    {
        OnCopyCodeButtonClicked.Invoke();
        copiedMark.SetActive(true);
        await Async.Delay(CopiedSeconds);
        copiedMark.SetActive(false);
    }
}
