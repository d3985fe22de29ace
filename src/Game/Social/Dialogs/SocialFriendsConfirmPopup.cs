using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>One question about one friend. It waits for an earlier one to be answered, and is open until this is disposed.</summary>
public interface ISocialFriendsConfirmPopupComponent : IDisposable
{
    ISocialFriendsConfirmPopupController Controller { get; }
}

public interface ISocialFriendsConfirmPopupController : IDisposable
{
    Task<bool> AddFriendConfirmation(string friendName, string friendAvatarId);
    Task<bool> RemoveFriendConfirmation(string friendName, string friendAvatarId);
}

public interface ISocialFriendsConfirmPopupView
{
    OrvaneEventSource OnYesButton { get; set; }
    OrvaneEventSource OnCancelButton { get; set; }

    void Initialize(string playerNameText, Sprite? avatar, string titleText, string buttonText, Color buttonColor);
    void Close();
}

[AutoRegisterComponent]
public sealed class SocialFriendsConfirmPopupComponent : OrvaneComponent, ISocialFriendsConfirmPopupComponent
{
    [AutoDispose] public ISocialFriendsConfirmPopupController Controller { get; } = new SocialFriendsConfirmPopupController();
}

public sealed class SocialFriendsConfirmPopupController : OrvaneObject, ISocialFriendsConfirmPopupController
{
    private const string ADD_FRIEND_TITLE_TAG = "CONFIRM_FRIEND_DIALOG_TITLE";
    private const string ADD_FRIEND_BUTTON_TEXT_TAG = "CONFIRM_FRIEND_DIALOG_BUTTON";
    private const string REMOVE_FRIEND_TITLE_TAG = "REMOVE_FRIEND_INFO";
    private const string REMOVE_FRIEND_BUTTON_TEXT_TAG = "REMOVE_BUTTON";

    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    [Inject] private readonly IPopupsSpawn _popups = null!;
    private readonly AsyncTrigger<bool> _closeTrigger = new();
    private readonly ColorPlacement _addFriendColor = ColorPlacement.v2_ButtonBackground2__Cyan__CyanDarkMode;
    private readonly ColorPlacement _removeFriendColor = ColorPlacement.v2_ButtonBackground3__Red__RedDarkMode;
    private ISocialFriendsConfirmPopupView? _popupView;

    public Task<bool> AddFriendConfirmation(string friendName, string friendAvatarId) =>
        Confirm(friendName, friendAvatarId, ADD_FRIEND_TITLE_TAG, ADD_FRIEND_BUTTON_TEXT_TAG, _addFriendColor);

    public Task<bool> RemoveFriendConfirmation(string friendName, string friendAvatarId) =>
        Confirm(friendName, friendAvatarId, REMOVE_FRIEND_TITLE_TAG, REMOVE_FRIEND_BUTTON_TEXT_TAG, _removeFriendColor);

    protected override void OnDispose()
    {
        _popupView?.Close();
        base.OnDispose();
    }

    private async Task<bool> Confirm(string friendName, string friendAvatarId, string titleTag, string buttonTag, ColorPlacement color)
    {
        await Async.WaitUntil(() => !_popups.PopupSystem.GetActivePopups().Contains(PopupType.SocialFriendsConfirmPopup));
        _popupView = SocialPopupView.Open<ISocialFriendsConfirmPopupView>();
        using var avatar = _avatarsProvider.GetAvatar(friendAvatarId);
        _popupView.Initialize(friendName, avatar.Resource, Translate(titleTag), Translate(buttonTag), _themesManager.GetColorByColorPlacement(color));
        _popupView.OnYesButton += CreateHandler(() => _closeTrigger.Invoke(true));
        _popupView.OnCancelButton += CreateHandler(() => _closeTrigger.Invoke(false));
        return await Async.WaitFor(_closeTrigger);
    }

    private string Translate(string tag) => _localizationProvider.GetTranslationSafe(SocialHelper.LocalizeTagPrefix + tag);
}

[AutoRegisterPopupView(nameof(PopupType.SocialFriendsConfirmPopup))]
public sealed class SocialFriendsConfirmPopupView : SocialPopupView, ISocialFriendsConfirmPopupView
{
    [Field] private Text title = null!;
    [Field] private Text playerName = null!;
    [Field] private Image avatarImage = null!;
    [Field] private Button confirmButton = null!;
    [Field] private Text textButton = null!;

    public OrvaneEventSource OnYesButton { get; set; } = new();
    public OrvaneEventSource OnCancelButton { get; set; } = new();

    public void Initialize(string playerNameText, Sprite? avatar, string titleText, string buttonText, Color buttonColor)
    {
        (title.Content, avatarImage.Sprite, playerName.Content) = (titleText, avatar, playerNameText);
        confirmButton.Clicked.AddListener(() => OnYesButton.Invoke());
        ReportClosing(() => OnCancelButton.Invoke());
        (textButton.Content, confirmButton.Get<Image>()!.Color) = (buttonText, buttonColor);
        // Like any red button, that which removes a friend wants to be aimed at.
        var red = GetDependency<IThemesManager>().GetColorByColorPlacement(ColorPlacement.v2_ButtonBackground3__Red__RedDarkMode);
        confirmButton.AnswersEnter = buttonColor != red;
    }
}
