/*
 * Runs one ad break from the first check to the last coin. Show checks that an interstitial is
 * ready, lets the listener prepare, opens the popup and hands over to Continue, where the two
 * kinds of break set their own order of coins, interstitial and closing. Both go through
 * TryShowInterstitial, which counts the break and applies the daily limit. A cancellation on the
 * way ends the break with a log entry instead of an exception.
 */
using System.Numerics;
using Orvane.ArtScene;
using Orvane.BusinessLogic;

namespace Orvane.Services;

public interface IBreak : IDisposable
{
    OrvaneEventSource OnAdsBreakLimitReached { get; set; }

    /// <summary>Ends when the break is over.</summary>
    Task Show(IProgressInfoProvider progressInfoProvider);
}

/// <summary>A popup, coins and an interstitial; each kind has its own order. The coins come even if the interstitial then does not.</summary>
public abstract class Break : OrvaneObject, IBreak
{
    private const string CoinsSource = "AdBreak";

    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    [Inject] private readonly IInterstitialDisplay _interstitialDisplay = null!;
    [Inject] private readonly IOnAdBreakListener _onAdBreakListener = null!;
    [Inject] private readonly IAdBreakBlocker _adBreakBlocker = null!;
    [Inject] private readonly IBlockDailyInterstitials _blockDailyInterstitials = null!;
    [AutoDispose] private readonly IAddCoins _addCoins;
    private readonly AdBreakLimitProvider _adBreakLimitProvider;
    private readonly bool _isInterstitialLimitActive;
    private readonly int _rewardAmount;

    protected Break(AdBreakLimitProvider adBreakLimitProvider, bool isInterstitialLimitActive, int rewardAmount)
    {
        (_adBreakLimitProvider, _isInterstitialLimitActive, _rewardAmount) = (adBreakLimitProvider, isInterstitialLimitActive, rewardAmount);
        _addCoins = CreateUseCase<IAddCoins>();
    }

    public OrvaneEventSource OnAdsBreakLimitReached { get; set; } = new();

    public async Task Show(IProgressInfoProvider progressInfoProvider)
    {
        // Checked before anything is shown, so without an interstitial the player sees no popup
        // and gets no coins. The miss is reported by the check itself.
        if (!IsInterstitialReady()) return;

        try
        {
            await Async.WaitFor(_onAdBreakListener.BeforeAdBreak());
            // Disposed of on every way out of the block, which also closes a popup that a
            // cancellation has left open.
            using var ui = CreateUseCase<IAdBreakUI>();
            await Async.WaitFor(ui.ShowBreak(_adBreakLimitProvider.GetAdBreaksToday(), progressInfoProvider.GetProgress()));
            await Continue(ui);
            _onAdBreakListener.AfterAdBreak();
        }
        catch (OperationCanceledException cancellation)
        {
            OVL.Info(cancellation.Message);
        }
    }

    /// <summary>All that follows the popup's appearance.</summary>
    protected abstract Task Continue(IAdBreakUI ui);

    protected bool IsAdBreakBlocked() => _adBreakBlocker.IsAdBreakBlocked();

    /// <summary>
    /// Takes the position as a value, so the coins can still be granted when the popup has closed.
    /// </summary>
    protected void GrantCoins(Vector2 coinsSpawnPosition) =>
        _addCoins.AddWithAnimation(_rewardAmount, CoinsSource, new Vector3(coinsSpawnPosition, 0), useDelay: true);

    /// <summary>A break counts once its interstitial has been asked for, whatever came of that.</summary>
    /// <param name="openUi">Hears of the new count, if its popup is still there.</param>
    protected async Task<bool> TryShowInterstitial(IAdBreakUI? openUi)
    {
        // Asked again although Show has asked before, because the popup and the delays have taken
        // time and the ad may be gone by now.
        if (!IsInterstitialReady()) return false;

        OVL.Debug("AdBreak interstitial is ready");
        await Async.WaitFor(_interstitialDisplay.ShowInterstitialAsync(InterstitialAppContext.AdBreak, 0));
        // Has to come before the update, so that the popup and the limit check see the count with
        // this break in it: with 2 breaks before, they see 3.
        _adBreakLimitProvider.AddNextAddToday();
        UpdateAdBreakLimit(openUi);
        return true;
    }

    private bool IsInterstitialReady()
    {
        if (_interstitialDisplay.IsInterstitialReady()) return true;

        _adNotDisplayedInfo.LogAboutNotDisplayedAd();
        return false;
    }

    private void UpdateAdBreakLimit(IAdBreakUI? openUi)
    {
        // Without an active limit the breaks are still counted, but the popup is not told and
        // nothing is blocked.
        if (!_isInterstitialLimitActive) return;

        openUi?.UpdateBrake(_adBreakLimitProvider.GetAdBreaksToday());
        if (!_adBreakLimitProvider.IsAdBreakLimitReachedToday()) return;

        OnAdsBreakLimitReached.Invoke();
        _blockDailyInterstitials.BlockInterstitialsForToday();
    }
}

/// <summary>The player closes the praise, the coins fly, and then comes the interstitial.</summary>
public sealed class CoinOnStartNextAd(AdBreakLimitProvider adBreakLimitProvider, bool isInterstitialLimitActive, int rewardAmount)
    : Break(adBreakLimitProvider, isInterstitialLimitActive, rewardAmount)
{
    protected override async Task Continue(IAdBreakUI ui)
    {
        // Asked before the coins are granted and the delay passes, so a change in that time no
        // longer affects this break.
        var isAdBreakBlocked = IsAdBreakBlocked();
        // The position has to be read before CloseBreak, after which there is no popup to give it.
        GrantCoins(ui.CoinsSpawnPosition);
        await Async.Delay(0.6f);
        ui.OnBreakRewardClaimed();
        ui.CloseBreak();
        // The popup is closed by now, and telling it the new count would only log an error.
        if (!isAdBreakBlocked) await TryShowInterstitial(openUi: null);
        await Async.Delay(0.1f);
    }
}

/// <summary>The popup stays under the interstitial, and gives its coins afterwards.</summary>
public sealed class SimpleBreakWithAd(AdBreakLimitProvider adBreakLimitProvider, bool isInterstitialLimitActive, int rewardAmount)
    : Break(adBreakLimitProvider, isInterstitialLimitActive, rewardAmount)
{
    protected override async Task Continue(IAdBreakUI ui)
    {
        await Async.Delay(2);
        // Read before the interstitial and used after it.
        var coinsSpawnPosition = ui.CoinsSpawnPosition;
        // While breaks are blocked the interstitial is not even asked for, so no break is counted.
        // The result is also false when the ad is no longer ready.
        var breakDisplayed = !IsAdBreakBlocked() && await TryShowInterstitial(ui);
        await Async.Delay(0.3f);
        GrantCoins(coinsSpawnPosition);
        ui.OnBreakRewardClaimed();
        // After an interstitial the popup stays for 2 seconds in all, 0.3 above and 1.7 here.
        // Without one it closes right after the coins.
        if (breakDisplayed) await Async.Delay(1.7f);
        ui.CloseBreak();
    }
}

internal static class MissedBreaks
{
    public static void LogAboutNotDisplayedAd(this IAdNotDisplayedInfo info)
    {
        OVL.Debug("AdBreak interstitial is not ready");
        // Reported under the context of ad breaks, so that the miss can be told from those at
        // other places.
        info.TryLogEventAboutNotDisplayedAd(InterstitialAppContext.AdBreak, AdType.Interstitial, 0);
    }
}
