/*
 * Shows a popup with one button and lets the caller wait until it is pressed. The component
 * fetches the view and hands it to the controller, whose Run sets the view up, ties the button's
 * event to a trigger and waits for that trigger. The press itself closes nothing: the popup closes
 * when the view is disposed, so the owner of the component has to dispose it after the wait.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The one page that tells what the stylus does in the games of gems and stitches. It is shown until it is disposed.</summary>
public interface IApplePencilTutorialGridPaintingComponent : IDisposable
{
    IApplePencilTutorialGridPaintingController Controller { get; }
}

/// <inheritdoc cref="IApplePencilTutorialGridPaintingComponent"/>
[AutoRegisterComponent]
public sealed class ApplePencilTutorialGridPaintingComponent : OrvaneComponent, IApplePencilTutorialGridPaintingComponent
{
    [AutoDispose] private readonly IApplePencilGridPaintingTutorialView view;
    [AutoDispose] private readonly ApplePencilTutorialGridPaintingController controller;

    public ApplePencilTutorialGridPaintingComponent()
    {
        view = GetDependency<IViewPopupProvider>().GetPopupSync<IApplePencilGridPaintingTutorialView>()
            ?? throw new InvalidOperationException("The lesson of the stylus cannot be shown.");
        controller = new ApplePencilTutorialGridPaintingController(view);
    }

    public IApplePencilTutorialGridPaintingController Controller => controller;
}

public interface IApplePencilTutorialGridPaintingController
{
    /// <summary>Ends when the player has confirmed.</summary>
    Task Run();
}

public sealed class ApplePencilTutorialGridPaintingController(IApplePencilGridPaintingTutorialView view)
    : OrvaneObject, IApplePencilTutorialGridPaintingController
{
    public Task Run()
    {
        view.Setup();
        var confirmed = new AsyncTrigger();
        // Attached in the same synchronous stretch as Setup, before the task is handed out, so no
        // press can fall in between.
        view.OnOkButtonClicked += CreateHandler(confirmed.Invoke);
        return Async.WaitFor(confirmed);
    }
}

public interface IApplePencilGridPaintingTutorialView : IDisposable
{
    OrvaneEventSource OnOkButtonClicked { get; set; }

    void Setup();
}

[AutoRegisterPopupView(nameof(PopupType.ApplePencilTutorialGridPaintingPopup))]
public sealed class ApplePencilTutorialGridPaintingPopup : UIPopupView, IApplePencilGridPaintingTutorialView
{
    [Field] private Button nextButton = null!;

    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();

    /// <summary>
    /// The lambda reads the property at the press, not now, so handlers that Run adds after this
    /// call are still reached.
    /// </summary>
    public void Setup() => nextButton.Clicked.AddListener(() => OnOkButtonClicked.Invoke());

    public override void Dispose()
    {
        base.Dispose();
        // Disposal can also come when the popup is already destroyed, and then nothing is left to
        // close.
        if (!IsDestroyed) UIPopup.ClosePopup();
    }
}
