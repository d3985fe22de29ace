using Orvane.Engine;
using Orvane.Services;

namespace Orvane.ArtScene;

/// <summary>Shows at most one thing between the back button and the menu: a popup after a finished art, or else an ad.</summary>
public sealed class ArtFinishedOffersSelector : OrvaneSceneObject
{
    private const InterstitialAppContext Context = InterstitialAppContext.AfterBackButtonOfferSelectorInArt;

    [Field] private ArtScenePopupsController popupsController = null!;
    [Inject] private readonly IInterstitialDisplay _interstitialDisplay = null!;
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    private bool popupsAreEnabled = true;

    public void DisablePopupOnCloseArtScene() => popupsAreEnabled = false;

    public async Task SelectAndDisplayOffer(IProgressInfoProvider progressInfoProvider)
    {
        if (progressInfoProvider.IsFinished() && popupsController.IsAnyPopupOnCloseArtSceneReady() && popupsAreEnabled)
        {
            var ended = Async.CreateCompletionSource();
            popupsController.TryDisplayAnyPopupOnCloseArtScene(() => ended.TrySetResult());
            await ended.Task;
        }
        else if (_interstitialDisplay.IsInterstitialReady()) await Async.WaitFor(_interstitialDisplay.ShowInterstitialAsync(Context, 0));
        else _adNotDisplayedInfo.TryLogEventAboutNotDisplayedAd(Context, AdType.Interstitial, 0);
    }
}
