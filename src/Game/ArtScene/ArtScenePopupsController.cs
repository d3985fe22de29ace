using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Chooses the one popup that may follow a finished art on the way out: a request for a rating, or for signing in.</summary>
public sealed class ArtScenePopupsController : OrvaneSceneObject
{
    [Inject] private readonly IInstallTimeProvider _installTimeProvider = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly ILoginReminder _loginReminder = null!;
    [Inject] private readonly MakersWishesConfig wishes;

    public bool IsAnyPopupOnCloseArtSceneReady() =>
        wishes.AsksUninvited && (RateMeHelper.RateMeOrRateMeReminderIsReady(_installTimeProvider) || ShouldShowFbReminderLoginScreen());

    public void TryDisplayAnyPopupOnCloseArtScene(Action onDisplayEnded)
    {
        if (RateMeHelper.RateMeOrRateMeReminderIsReady(_installTimeProvider)) TryDisplayRateMe(onDisplayEnded);
        else if (ShouldShowFbReminderLoginScreen()) Async.Run(() => TryDisplayFbLoginScreen(onDisplayEnded));
        else onDisplayEnded();
    }

    private void TryDisplayRateMe(Action onDisplayEnded)
    {
        var isFirstRequest = RateMeHelper.RateMeIsReady;
        var review = ReviewAdapterProvider.Instance!.GetReviewAdapterInstance();
        if (isFirstRequest && Commons.PlatformRecognition.IsIOSMobile && review.IsInAppReviewSupported())
        {
            review.ShowInAppReview();
            onDisplayEnded();
            return;
        }

        GetDependency<IPopupsSpawn>().PopupSystem.TryDisplayPopupInMoment(
            isFirstRequest ? PopupType.RateMePopup : PopupType.RateMeReminderPopup, PopupMomentType.OnArtFinished,
            onSpawned: null, onNotSpawned: onDisplayEnded, onClosed: onDisplayEnded);
    }

    private bool ShouldShowFbReminderLoginScreen() =>
        _loginReminder.ShouldDisplayLoginNagScreen(Math.Max(_userState.PlayableContent.MainContent.AllItems.Count(item => item.IsFinished()), 1));

    private async Task TryDisplayFbLoginScreen(Action onDisplayEnded)
    {
        _loginReminder.NotifyAboutPopupDisplay();
        using var runner = CreateUseCase<ICloudLoginRunner>();
        await Async.WaitFor(runner.Run(SignInSource.Auto));
        onDisplayEnded();
    }
}
