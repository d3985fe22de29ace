using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Asks for one step. The button runs the step and closes the popup, whatever else closes it does nothing.</summary>
public abstract class UIConfirmationPopup : UIPopup
{
    protected override void Initialize() { }

    protected override void OnFullyClosed() { }

    protected override void OnBackButton() { }
}

/// <summary>Asks before the colours of one picture are cleared.</summary>
public sealed class UIArtProgressResetPopup : UIConfirmationPopup
{
    public Action? onConfirmationCallback;

    public void Initialize(Action confirm) => onConfirmationCallback = confirm;

    public void OnClearButton()
    {
        onConfirmationCallback?.Invoke();
        ClosePopup();
    }
}

/// <summary>Asks before the player leaves the application.</summary>
public sealed class UIExitPopup : UIConfirmationPopup
{
    public void OnQuitButton() => SystemActions.Quit();
}

/// <summary>Tells the player that something did not arrive, and asks whether to try again.</summary>
public interface IRetryQuestion : IDisposable
{
    Task<bool> Ask();
}

/// <inheritdoc cref="IRetryQuestion"/>
[AutoRegisterUseCase]
public sealed class RetryQuestion : OrvaneUseCase, IRetryQuestion
{
    [Inject] private readonly IPopupsSpawn _popups = null!;

    public async Task<bool> Ask()
    {
        if (await Async.WaitFor(_popups.PopupSystem.SpawnOnDemandAsync<NoConnectionPopup>(PopupType.NoConnectionPopup)) is not { } popup) return false;

        var wantsRetry = false;
        popup.Initialize(() => wantsRetry = true);
        await Async.WaitFor(popup.WaitUntilClosed());
        return wantsRetry;
    }
}

/// <summary>Offers to try again what needs a connection.</summary>
public sealed class NoConnectionPopup : UIConfirmationPopup
{
    private Action? onRetryButtonAction;

    public void Initialize(Action retry) => onRetryButtonAction = retry;

    public void OnRetryButton()
    {
        onRetryButtonAction?.Invoke();
        ClosePopup();
    }
}
