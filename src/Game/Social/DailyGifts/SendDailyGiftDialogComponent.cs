/*
 * Asks whether today's gift shall go to a certain friend. The component opens the popup on
 * construction, and its controller loops the animation and connects the view's events. Run then
 * fills in the name, connects the buttons and waits for Close. SendDailyGiftToFriendUseCase must
 * add its listener before it calls Run; on a request it sends the gift and closes the dialog.
 */
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface ISendDailyGiftDialogComponent : IDisposable
{
    ISendDailyGiftDialogController Controller { get; }
}

/// <summary>Shows today's gift, and for whom it would be.</summary>
[AutoRegisterComponent]
public sealed class SendDailyGiftDialogComponent : SocialDialogComponent, ISendDailyGiftDialogComponent
{
    /// <summary>
    /// Controller is ready as soon as the component exists, but the text is written only by Run.
    /// </summary>
    public SendDailyGiftDialogComponent() => Controller = new SendDailyGiftDialogController(Open<ISendDailyGiftDialogView>());

    [AutoDispose] public ISendDailyGiftDialogController Controller { get; }
}

public interface ISendDailyGiftDialogController : IDisposable
{
    /// <summary>With the id of the gift.</summary>
    OrvaneEventSource<string> OnSendDailyGiftRequested { get; set; }

    /// <summary>Ends with <see cref="Close"/>, or when the player leaves.</summary>
    Task Run(string friendName);

    void Close();
}

public sealed class SendDailyGiftDialogController : OrvaneObject, ISendDailyGiftDialogController
{
    private readonly ISendDailyGiftDialogView view;
    /// <summary>
    /// Joins the two ways out: Close invokes it for the caller and for the player's close button
    /// alike, and Run waits for it.
    /// </summary>
    private readonly AsyncTrigger closeTrigger = new();
    [AutoDispose] private readonly SocialAnimFactory animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView animationView;

    public SendDailyGiftDialogController(ISendDailyGiftDialogView view)
    {
        this.view = view;
        animationView = animFactory.CreateGiftAnim(view.AnimParentTransform, isForDialogs: true);
        animationView.RunAnimInLoop();
        // Nothing arrives through these handlers before Run, because the view connects its buttons
        // in Initialize.
        view.OnDailyGiftSelected += CreateHandler(OnSendDailyGiftRequested);
        view.OnCloseButtonClicked += CreateHandler(Close);
    }

    public OrvaneEventSource<string> OnSendDailyGiftRequested { get; set; } = new();

    /// <summary>
    /// The task does not tell how the dialog ended, so the caller has to remember whether a gift
    /// was requested. Meant for one call, as each would add the button's listener again.
    /// </summary>
    public Task Run(string friendName)
    {
        view.Initialize(friendName);
        return Async.WaitFor(closeTrigger);
    }

    public void Close() => closeTrigger.Invoke();
}

public interface ISendDailyGiftDialogView : IDisposable
{
    OrvaneEventSource<string> OnDailyGiftSelected { get; set; }
    OrvaneEventSource OnCloseButtonClicked { get; set; }
    Node AnimParentTransform { get; }

    void Initialize(string friendName);
}

[AutoRegisterPopupView(nameof(PopupType.SocialSendDailyGiftDialogPopup))]
public sealed class SendDailyGiftDialogView : SocialDialogView, ISendDailyGiftDialogView
{
    [Field] private Text description = null!;
    [Field] private Button sendButton = null!;
    [Field] private Node animParentTransform = null!;
    /// <summary>
    /// The popup offers one gift, and its id is a field of the view rather than something the
    /// caller passes in.
    /// </summary>
    [Field] private string selectedGiftId = "";
    [Inject] private readonly ILocalizationProvider localizationProvider = null!;

    public OrvaneEventSource<string> OnDailyGiftSelected { get; set; } = new();
    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();
    public Node AnimParentTransform => animParentTransform;

    public void Initialize(string friendName)
    {
        // The translation takes the friend's name at {0}.
        description.Content = string.Format(CultureInfo.InvariantCulture, localizationProvider.GetTranslationSafe("SocialTab/SEND_GIFT_DESC"), friendName);
        ReportClosing(OnCloseButtonClicked.Invoke);
        // The id is read at the press and travels through the controller to the use case, which
        // puts it into the message.
        sendButton.Clicked.AddListener(() => OnDailyGiftSelected.Invoke(selectedGiftId));
    }
}
