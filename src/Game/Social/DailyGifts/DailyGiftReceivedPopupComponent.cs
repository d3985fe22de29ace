/*
 * Shows the popup of a received gift and plays its box. Create opens the view and gives it to a
 * controller, which forwards the buttons as requests but neither pays nor closes by itself.
 * DailyGiftReceivedUseCase answers these requests: it calls RunClaim, pays, and ends Run through
 * Close. The box hops until wasClaimRequested is set, which also keeps the opening to a single
 * run; WasClaimed follows when the box is open.
 */
using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface IDailyGiftReceivedPopupComponent : IDisposable
{
    /// <summary>
    /// Null until Create has run.
    /// </summary>
    IDailyGiftReceivedPopupController Controller { get; }

    void Create(string friendAvatarId, string friendName, string dailyGiftId, int amount, bool isSendBackEnabled);
}

/// <summary>The popup in which a friend's gift opens.</summary>
[AutoRegisterComponent]
public sealed class DailyGiftReceivedPopupComponent : SocialDialogComponent, IDailyGiftReceivedPopupComponent
{
    [AutoDispose] public IDailyGiftReceivedPopupController Controller { get; private set; } = null!;

    public void Create(string friendAvatarId, string friendName, string dailyGiftId, int amount, bool isSendBackEnabled) =>
        Controller = new DailyGiftReceivedPopupController(Open<IDailyGiftReceivedPopupView>(), friendAvatarId, friendName, amount, isSendBackEnabled);
}

public interface IDailyGiftReceivedPopupController : IDisposable
{
    OrvaneEventSource OnClosedRequested { get; set; }
    OrvaneEventSource OnGiftClaimRequested { get; set; }
    OrvaneEventSource OnSendBackRequested { get; set; }

    /// <summary>From where the coins fly.</summary>
    Vector3 GiftSpawnPosition { get; }

    /// <summary>
    /// The wait between the start of the opening and the payment. It is a fixed time and does not
    /// follow the animation, whose end WasClaimed tells.
    /// </summary>
    float TimeToOpenGiftOnClaimSeconds { get; }

    /// <summary>Whether the box has finished opening.</summary>
    bool WasClaimed { get; }

    /// <summary>Ends with <see cref="Close"/> alone.</summary>
    Task Run();

    void Close();

    /// <summary>Opens the box, once.</summary>
    Task RunClaim();
}

public sealed class DailyGiftReceivedPopupController : OrvaneObject, IDailyGiftReceivedPopupController
{
    /// <summary>
    /// The pause after each hop, not the time from start to start.
    /// </summary>
    private const float SecondsBetweenHops = 1;

    private readonly IDailyGiftReceivedPopupView view;
    private readonly AsyncTrigger closeTrigger = new();
    [AutoDispose] private readonly SocialAnimFactory animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView animationView;
    /// <summary>
    /// Set when the opening is asked for, while WasClaimed is set when it has ended. Between the
    /// two the box is opening.
    /// </summary>
    private bool wasClaimRequested;

    public DailyGiftReceivedPopupController(IDailyGiftReceivedPopupView view, string avatarId, string friendName, int amount, bool isSendBackEnabled)
    {
        this.view = view;
        view.Initialize(avatarId, friendName, amount, isSendBackEnabled);
        animationView = animFactory.CreateGiftAnim(view.AnimParentTransform, isForDialogs: true);
        // The animation view must exist by now, since the loop uses it from its first step.
        Async.Run(HopUntilClaimed);
        // The handlers are bound to the event sources that exist at this moment. Listeners have to
        // be added to these; a source assigned later would not hear the buttons.
        view.OnCloseButtonClicked += CreateHandler(OnClosedRequested);
        view.OnClaimButtonClicked += CreateHandler(OnGiftClaimRequested);
        view.OnSendGiftBackButton += CreateHandler(OnSendBackRequested);
    }

    public OrvaneEventSource OnClosedRequested { get; set; } = new();
    public OrvaneEventSource OnGiftClaimRequested { get; set; } = new();
    public OrvaneEventSource OnSendBackRequested { get; set; } = new();
    public Vector3 GiftSpawnPosition => view.GiftSpawnPosition;
    public float TimeToOpenGiftOnClaimSeconds => 1;
    public bool WasClaimed { get; private set; }

    public Task Run() => Async.WaitFor(closeTrigger);

    public void Close() => closeTrigger.Invoke();

    /// <summary>
    /// Only the first call plays the animation. A later one returns at once, even while the box is
    /// still opening, so whoever needs the end must wait for WasClaimed.
    /// </summary>
    public async Task RunClaim()
    {
        if (wasClaimRequested) return;

        // Set before the first await, so that a second call in the same frame is turned away and
        // the hopping starts no new round.
        wasClaimRequested = true;
        await Async.DelayFrame();
        // A hop may be under way, so the opening is allowed to override it. The default pose is
        // not restored, as that would shut the box again.
        await Async.WaitFor(animationView.RunAnim("open", returnToDefaultPose: false, allowOverrideRunningAnim: true));
        await Async.DelayFrame();
        WasClaimed = true;
    }

    private async Task HopUntilClaimed()
    {
        // Checked once a round: a claim in the middle of a hop or a pause lets that round run out
        // but starts no other.
        while (!wasClaimRequested)
        {
            // Must not override, or a hop could cut off another animation.
            await Async.WaitFor(animationView.RunAnim(null, returnToDefaultPose: true, allowOverrideRunningAnim: false));
            await Async.Delay(SecondsBetweenHops);
        }
    }
}

public interface IDailyGiftReceivedPopupView : IDisposable
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }
    OrvaneEventSource OnClaimButtonClicked { get; set; }
    OrvaneEventSource OnSendGiftBackButton { get; set; }
    Vector3 GiftSpawnPosition { get; }
    Node AnimParentTransform { get; }

    /// <summary>
    /// To be called once for each view, as it adds listeners to the buttons; the controller does so
    /// on construction.
    /// </summary>
    void Initialize(string avatarId, string friendName, int amount, bool isSendBackEnabled);
}

[AutoRegisterPopupView(nameof(PopupType.SocialDailyGiftReceivedPopup))]
public sealed class DailyGiftReceivedPopupView : FromFriendDialogView, IDailyGiftReceivedPopupView
{
    /// <summary>
    /// A tag by which the text shows a picture among the letters.
    /// </summary>
    private const string CoinIcon = "<sprite index=0>";

    [Field] private Text infoText = null!;
    [Field] private Button claimButton = null!;
    [Field] private Button sendBackButton = null!;
    [Inject] private readonly ILocalizationProvider localizationProvider = null!;

    public OrvaneEventSource OnClaimButtonClicked { get; set; } = new();
    public OrvaneEventSource OnSendGiftBackButton { get; set; } = new();
    /// <summary>
    /// The coins start where the box stands.
    /// </summary>
    public Vector3 GiftSpawnPosition => AnimParentTransform.Position;

    public void Initialize(string avatarId, string friendName, int amount, bool isSendBackEnabled)
    {
        ShowFriend(avatarId, friendName);
        var info = localizationProvider.GetTranslationSafe("SocialTab/GIFT_RECEIVED_DIALOG_DESC");
        // The translation finds the amount at {1} and the icon at {2}, while {0} yields nothing.
        // With 15 coins, "{1} {2}" becomes 15 followed by the icon.
        infoText.Content = string.Format(CultureInfo.InvariantCulture, info, "", amount, CoinIcon);
        // The two buttons exclude each other: a gift can be sent back or merely claimed, and the
        // same flag decides both.
        Bind(claimButton, OnClaimButtonClicked, isShown: !isSendBackEnabled);
        Bind(sendBackButton, OnSendGiftBackButton, isShown: isSendBackEnabled);
    }

    private static void Bind(Button button, OrvaneEventSource pressed, bool isShown)
    {
        button.Node.SetActive(isShown);
        button.Clicked.AddListener(() =>
        {
            // The popup stays until the coins are out; meanwhile the button shows that it has been heard.
            button.IsInteractable = false;
            // Comes after the button is disabled, so that it is already off while the listeners
            // run.
            pressed.Invoke();
        });
    }
}
