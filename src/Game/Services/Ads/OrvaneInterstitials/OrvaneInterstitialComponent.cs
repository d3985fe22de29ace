/*
 * Opens a house screen in place of an interstitial and waits for the player to dismiss it. The
 * provider picks the template named by the content, the component puts it into a popup view, and
 * the controller animates the dismiss button and reports the click. A caller creates the
 * component, awaits Run on its controller and then disposes the component, which takes controller
 * and view with it.
 */
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Services;

public enum InterstitialDismissReason
{
    Dismissed = 0,
}

public interface IOrvaneInterstitialProvider
{
    IOrvaneInterstitialComponent Create(InterstitialContentConfig content);
}

/// <summary>A house screen, which is open until this is disposed.</summary>
public interface IOrvaneInterstitialComponent : IDisposable
{
    IOrvaneInterstitialController Controller { get; }
}

public interface IOrvaneInterstitialController : IDisposable
{
    Task<InterstitialDismissReason> Run();
}

/// <summary>
/// Chooses the template for a screen. A key that is no plain segment is not loaded at all, so
/// configuration cannot lead out of the folder. That case and a missing template are both logged,
/// and the fallback is shown instead; the fallback itself has to exist.
/// </summary>
[AutoRegister]
public sealed class OrvaneInterstitialProvider : OrvaneObject, IOrvaneInterstitialProvider
{
    private const string Folder = "Prefabs/Ads/";
    private const string Fallback = "OrvaneInterstitialContent1";

    public IOrvaneInterstitialComponent Create(InterstitialContentConfig content)
    {
        var template = Files.IsPlainSegment(content.ResourceKey) ? Assets.Load<Template>(Folder + content.ResourceKey) : null;
        if (template is null) OVL.Fatal($"Orvane interstitial content {content.ResourceKey} not found");
        return new OrvaneInterstitialComponent(content, template ?? Assets.Need<Template>(Folder + Fallback));
    }
}

/// <inheritdoc cref="IOrvaneInterstitialComponent"/>
public sealed class OrvaneInterstitialComponent : OrvaneComponent, IOrvaneInterstitialComponent
{
    private readonly IOrvaneInterstitialView view;

    public OrvaneInterstitialComponent(InterstitialContentConfig content, Template template)
    {
        view = GetDependency<IViewPopupProvider>().GetPopupSync<IOrvaneInterstitialView>()!;
        if (template.Instantiate(view.ContentPosition).Get<OrvaneInterstitialContentView>() is not { } contentView)
        {
            var message = $"The content resource {content.ResourceKey} has no {nameof(OrvaneInterstitialContentView)}";
            OVL.Fatal(message);
            // The popup is already open here, and the caller gets no component to dispose, so it
            // has to be closed before the throw.
            Dispose();
            throw new InvalidOperationException(message);
        }

        contentView.Initialize(content);
        view.Initialize(contentView);
        // Comes last because the constructor of the controller starts the animation on the view,
        // which needs its content by then.
        Controller = new OrvaneInterstitialController(view);
    }

    public IOrvaneInterstitialController Controller { get; }

    protected override void OnDispose()
    {
        // Controller is still null when the constructor gives up for lack of a content view.
        // Otherwise it goes first, since it works on the view.
        Controller?.Dispose();
        view.Dispose();
        base.OnDispose();
    }
}

/// <summary>Fills the button for two seconds, and then lets the player go on.</summary>
public sealed class OrvaneInterstitialController : OrvaneObject, IOrvaneInterstitialController
{
    private const float DismissSeconds = 2;

    private readonly IOrvaneInterstitialView view;
    private readonly AsyncTrigger<InterstitialDismissReason> dismissed = new();

    public OrvaneInterstitialController(IOrvaneInterstitialView view)
    {
        this.view = view;
        // The click completes the trigger that Run waits for.
        view.OnContinueButtonClicked += CreateHandler(() => dismissed.Invoke(InterstitialDismissReason.Dismissed));
        Async.Run(PlayDismissAnimation);
    }

    public Task<InterstitialDismissReason> Run() => Async.WaitFor(dismissed);

    private async Task PlayDismissAnimation()
    {
        await Async.DelayFrame();
        var elapsed = 0f;
        await Async.WaitUntil(() =>
        {
            // The fill is set before the time is added, so it starts at 0. With frames of 0.5
            // seconds it shows 0, 0.25, 0.5 and 0.75, and then the wait ends.
            view.ChangeDismissFillAmount(Math.Clamp(elapsed / DismissSeconds, 0, 1));
            // Unscaled time lets the button fill up even while the game is paused by its time
            // scale.
            elapsed += GameTime.UnscaledDelta;
            return elapsed >= DismissSeconds;
        });
        // The loop ends before it has drawn the full button, so that is done here, and the next
        // frame delay gives it time to be seen.
        view.ChangeDismissFillAmount(1);
        await Async.DelayFrame();
        view.DisableDismissLoadingObject();
        view.EnableDismissButton();
    }
}
