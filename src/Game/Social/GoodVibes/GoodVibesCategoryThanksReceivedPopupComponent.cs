/*
 * Thanks the player in a popup on behalf of a friend. Create opens the view and gives it to the
 * controller, which shows the friend and loops the thank-you animation. The caller then awaits
 * Run, which lasts until the close trigger is invoked, and disposes the component afterwards.
 * Close is the one way to that trigger here, whether it is called by code or by the button.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface IGoodVibesCategoryThanksReceivedPopupComponent : IDisposable
{
    /// <summary>
    /// Set by Create; until then there is nothing to run or to take the spawn point from.
    /// </summary>
    IGoodVibesCategoryThanksReceivedPopupController Controller { get; }

    void Create(string friendAvatarId, string friendName);
}

/// <summary>Shows the thanks of a friend who was given a collection.</summary>
[AutoRegisterComponent]
public sealed class GoodVibesCategoryThanksReceivedPopupComponent : SocialDialogComponent, IGoodVibesCategoryThanksReceivedPopupComponent
{
    [AutoDispose] public IGoodVibesCategoryThanksReceivedPopupController Controller { get; private set; } = null!;

    public void Create(string friendAvatarId, string friendName) =>
        Controller = new GoodVibesCategoryThanksReceivedPopupController(Open<IGoodVibesCategoryThanksReceivedPopupView>(), friendAvatarId, friendName);
}

public interface IGoodVibesCategoryThanksReceivedPopupController : IDisposable
{
    OrvaneEventSource OnClosed { get; set; }
    Vector3 RewardSpawnPoint { get; }

    /// <summary>Ends with <see cref="Close"/>, or when the player leaves.</summary>
    Task Run();

    void Close();
}

public sealed class GoodVibesCategoryThanksReceivedPopupController : OrvaneObject, IGoodVibesCategoryThanksReceivedPopupController
{
    [Inject] private readonly ISocialGoodVibesProvider _goodVibesProvider = null!;
    private readonly IGoodVibesCategoryThanksReceivedPopupView _view;
    private readonly AsyncTrigger _closeTrigger = new();
    [AutoDispose] private readonly SocialAnimFactory _animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView _animationView;

    public GoodVibesCategoryThanksReceivedPopupController(IGoodVibesCategoryThanksReceivedPopupView view, string friendAvatarId, string friendName)
    {
        _view = view;
        // The vibe isn't a parameter, as this popup has just one: the provider names it. The
        // injected provider must therefore be set before the constructor's body runs.
        _animationView = _animFactory.CreateVibeAnim(_goodVibesProvider.ThankYouVibeId, view.AnimParentTransform, isForDialogs: true);
        view.Initialize(friendAvatarId, friendName);
        view.OnCloseButtonClicked += CreateHandler(Close);
        _animationView.RunAnimInLoop();
    }

    public OrvaneEventSource OnClosed { get; set; } = new();
    public Vector3 RewardSpawnPoint => _view.RewardSpawnPoint;

    public Task Run() => Async.WaitFor(_closeTrigger);

    public void Close()
    {
        // Listeners are told first, while Run is still pending and its caller hasn't yet gone on
        // to dispose the popup.
        OnClosed.Invoke();
        _closeTrigger.Invoke();
    }
}

public interface IGoodVibesCategoryThanksReceivedPopupView : IDisposable
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }
    Vector3 RewardSpawnPoint { get; }
    Node AnimParentTransform { get; }

    void Initialize(string avatarId, string friendName);
}

[AutoRegisterPopupView(nameof(PopupType.SocialGoodVibesCategoryThanksReceivedPopup))]
public sealed class GoodVibesCategoryThanksReceivedPopupView : FromFriendDialogView, IGoodVibesCategoryThanksReceivedPopupView
{
    [Field] private Button okButton = null!;

    /// <summary>
    /// The place of the animation, so that a reward seems to come out of it.
    /// </summary>
    public Vector3 RewardSpawnPoint => AnimParentTransform.Position;

    public void Initialize(string avatarId, string friendName)
    {
        ShowFriend(avatarId, friendName);
        // The event is looked up at the click, not now, so the handler that the controller adds
        // after Initialize is still reached.
        okButton.Clicked.AddListener(() => OnCloseButtonClicked.Invoke());
    }
}
