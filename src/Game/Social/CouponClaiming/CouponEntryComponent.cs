/*
 * Popup that asks the player for a coupon code. The view raises one event for confirming and one
 * for closing; the controller turns both into a single string result, where an empty one means
 * that the player gave up. Run waits for that result.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface ICouponEntryComponent : IDisposable
{
    ICouponEntryController Controller { get; }
}

/// <summary>Asks for a code.</summary>
[AutoRegisterComponent]
public sealed class CouponEntryComponent : SocialDialogComponent, ICouponEntryComponent
{
    /// <summary>
    /// Held as the class, because ICouponEntryController does not offer disposal.
    /// </summary>
    [AutoDispose] private readonly CouponEntryController _controller;

    public CouponEntryComponent() => _controller = new CouponEntryController(Open<ICouponEntryView>());

    public ICouponEntryController Controller => _controller;
}

public interface ICouponEntryController
{
    /// <summary>The code as it was typed; empty when the popup was closed.</summary>
    Task<string> Run();
}

public sealed class CouponEntryController : OrvaneObject, ICouponEntryController
{
    private readonly AsyncTrigger<string> _resultTrigger = new();

    public CouponEntryController(ICouponEntryView view)
    {
        // The text is read when the player confirms, not when the handler is attached.
        view.OnConfirmClicked += CreateHandler(() => _resultTrigger.Invoke(view.EnteredCode));
        // Cannot be mistaken for a typed code, since the view does not confirm blank input.
        view.OnCloseClicked += CreateHandler(() => _resultTrigger.Invoke(""));
    }

    public Task<string> Run() => Async.WaitFor(_resultTrigger);
}

public interface ICouponEntryView : IDisposable
{
    OrvaneEventSource OnConfirmClicked { get; set; }
    OrvaneEventSource OnCloseClicked { get; set; }
    string EnteredCode { get; }
}

[AutoRegisterPopupView(nameof(PopupType.CouponEntryPopup))]
public sealed class CouponEntryView : SocialDialogView, ICouponEntryView
{
    [Field] private TextEntry _inputField = null!;
    [Field] private Button _confirmButton = null!;

    public OrvaneEventSource OnConfirmClicked { get; set; } = new();
    public OrvaneEventSource OnCloseClicked { get; set; } = new();
    public string EnteredCode => _inputField.Value;

    /// <summary>
    /// Lets Run end when the popup is closed without a code.
    /// </summary>
    public void CloseRequest() => OnCloseClicked.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        _confirmButton.Clicked.AddListener(Confirm);
        _inputField.KeepOnlyCode();
        // Submitting from the text field takes the same path as the button, blank check included.
        _inputField.Submitted.AddListener(_ => Confirm());
        ReportClosing(CloseRequest);
        Async.RunAfterFrame(_inputField.Select);
    }

    private void Confirm()
    {
        // Blank input keeps the popup open and puts the player back in the field.
        if (string.IsNullOrWhiteSpace(EnteredCode)) _inputField.Select();
        else OnConfirmClicked.Invoke();
    }
}
