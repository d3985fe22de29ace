/*
 * Unlocks the art set by OnDisplayed in one of two ways. UnlockWithVideo shows a rewarded video if
 * one is ready, and OnRewardedVideoWatched then unlocks according to the lock found at its end.
 * OnFacebookButton unlocks at once and opens the page afterwards. WasAnyAdActivated holds from the
 * start of the video to its callback and keeps a second one from starting.
 */
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Unlocks the art in the preview for a film, or for a visit to the game's page.</summary>
public sealed class UIArtTilePreviewUnlocker : OrvaneSceneObject
{
    [Inject] private readonly IRewardedVideoDisplay _rewardedDisplay = null!;
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;

    private IPlayableContentItem? _playableContentItem;

    /// <summary>A film is running.</summary>
    public bool WasAnyAdActivated { get; private set; }

    public void OnDisplayed(IPlayableContentItem art) => _playableContentItem = art;

    public void ClearState() => (_playableContentItem, WasAnyAdActivated) = (null, false);

    public void OnWatchAdButton() => UnlockWithVideo();

    public void UnlockWithVideo()
    {
        if (WasAnyAdActivated || _playableContentItem is not { } art) return;

        var isCooldown = art.GetLockType() == ArtLockType.Cooldown;
        var context = isCooldown ? RewardedVideoAppContext.NormalArtSkippingCooldown : RewardedVideoAppContext.NormalArtClaiming;
        // Set before the video is shown; otherwise a callback that came at once would have its
        // reset overwritten.
        WasAnyAdActivated = _rewardedDisplay.IsRewardedVideoReady();
        // The callback holds on to this art, so the reward goes to the one for which the film
        // began, even if the field has changed or been cleared since.
        if (WasAnyAdActivated) _rewardedDisplay.ShowRewardedVideo(context, 0, wasFullyWatched => OnRewardedVideoWatched(art, wasFullyWatched));
        else _adNotDisplayedInfo.TryLogEventAboutNotDisplayedAd(context, AdType.RewardedVideo, 0);
    }

    public void OnFacebookButton()
    {
        // OnDisplayed must have set the art, as there is no null check here.
        _coreTransactionsManager.UnlockPlayableContentItem(_playableContentItem!, "UnlockWithFacebook");
        SystemActions.Open(DBs.CommonSettingsDB.FacebookUrl);
    }

    private void OnRewardedVideoWatched(IPlayableContentItem art, bool wasFullyWatched)
    {
        WasAnyAdActivated = false;
        if (!wasFullyWatched) return;

        switch (art.GetLockType())
        {
            case ArtLockType.Cooldown: _coreTransactionsManager.UnlockPlayableContentItem(art, "UnlockCooldownArtWithAd"); break;
            case ArtLockType.LockedByAd: _coreTransactionsManager.UnlockPlayableContentItem(art, "UnlockWithAd"); break;

            // The waiting time may run out during the film.
            case not ArtLockType.Unlocked: OVL.Error("Invalid lock type!"); break;
        }
    }
}
