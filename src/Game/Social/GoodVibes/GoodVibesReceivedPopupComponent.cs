/*
 * Opens a friend's vibe in large, with a text and the choice to close it or send one back. Create
 * opens the view and hands it to the controller, which starts the animation and turns button
 * presses into its own events. The caller subscribes to OnSendBackRequested and then awaits Run.
 * Closing ends Run at once, while sending back is left to the subscriber, who has to call Close
 * when done.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface IGoodVibesReceivedPopupComponent : IDisposable
{
    /// <summary>
    /// Set by Create, so events can be subscribed to only after that call.
    /// </summary>
    IGoodVibesReceivedPopupController Controller { get; }

    void Create(string friendAvatarId, string friendName, string vibeId);
}

/// <summary>Shows a friend's vibe with one of its texts.</summary>
[AutoRegisterComponent]
public sealed class GoodVibesReceivedPopupComponent : SocialDialogComponent, IGoodVibesReceivedPopupComponent
{
    [AutoDispose] public IGoodVibesReceivedPopupController Controller { get; private set; } = null!;

    public void Create(string friendAvatarId, string friendName, string vibeId) =>
        Controller = new GoodVibesReceivedPopupController(Open<IGoodVibesReceivedPopupView>(), friendAvatarId, friendName, vibeId);
}

public interface IGoodVibesReceivedPopupController : IDisposable
{
    OrvaneEventSource OnClosed { get; set; }
    /// <summary>
    /// Raised by the button alone. The popup stays open, so that it is still there while the player
    /// is sending.
    /// </summary>
    OrvaneEventSource OnSendBackRequested { get; set; }
    Vector3 RewardSpawnPoint { get; }

    /// <summary>Ends with <see cref="Close"/>, or when the player leaves.</summary>
    Task Run();

    void Close();
}

public sealed class GoodVibesReceivedPopupController : OrvaneObject, IGoodVibesReceivedPopupController
{
    private readonly IGoodVibesReceivedPopupView _view;
    private readonly AsyncTrigger _closeTrigger = new();
    [AutoDispose] private readonly SocialAnimFactory _animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView _animationView;
    [AutoDispose] private readonly SocialVibesLocalizationProvider _vibesLocalizationProvider = new();

    public GoodVibesReceivedPopupController(IGoodVibesReceivedPopupView view, string friendAvatarId, string friendName, string vibeId)
    {
        _view = view;
        _animationView = _animFactory.CreateVibeAnim(vibeId, view.AnimParentTransform, isForDialogs: true);
        // The text is drawn once, here, and stays the same while the popup is open. It is taken
        // from those for receiving, as the wording for sending differs.
        view.Initialize(friendAvatarId, friendName, _vibesLocalizationProvider.GetRandomLocalizedText(vibeId, isToSend: false));
        _animationView.RunAnimInLoop();
        view.OnCloseButtonClicked += CreateHandler(Close);
        // Passes the press straight on, with no state kept here; a second press raises the event
        // again.
        view.OnSendBackButtonClicked += CreateHandler(OnSendBackRequested);
    }

    public OrvaneEventSource OnClosed { get; set; } = new();
    public OrvaneEventSource OnSendBackRequested { get; set; } = new();
    public Vector3 RewardSpawnPoint => _view.RewardSpawnPoint;

    public Task Run() => Async.WaitFor(_closeTrigger);

    public void Close()
    {
        // OnClosed comes before the trigger, so its listeners run before the caller of Run is
        // released.
        OnClosed.Invoke();
        _closeTrigger.Invoke();
    }
}

public interface IGoodVibesReceivedPopupView : IDisposable
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }
    OrvaneEventSource OnSendBackButtonClicked { get; set; }
    Vector3 RewardSpawnPoint { get; }
    Node AnimParentTransform { get; }

    void Initialize(string avatarId, string friendName, string vibeMessage);
}

[AutoRegisterPopupView(nameof(PopupType.SocialGoodVibesReceivedPopup))]
public sealed class GoodVibesReceivedPopupView : FromFriendDialogView, IGoodVibesReceivedPopupView
{
    [Field] private Text vibeMessageText = null!;
    [Field] private Button sendBackButton = null!;

    public OrvaneEventSource OnSendBackButtonClicked { get; set; } = new();
    public Vector3 RewardSpawnPoint => AnimParentTransform.Position;

    public void Initialize(string avatarId, string friendName, string vibeMessage)
    {
        ShowFriend(avatarId, friendName);
        vibeMessageText.Content = vibeMessage;
        // Reads the event at the time of the press. The controller subscribes after Initialize,
        // and its handler is still found.
        sendBackButton.Clicked.AddListener(() => OnSendBackButtonClicked.Invoke());
    }
}
