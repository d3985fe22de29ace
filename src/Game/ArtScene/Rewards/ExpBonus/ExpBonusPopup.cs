using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>A popup of the bonus; those of a bonus that runs count it down.</summary>
public abstract class ExpBonusPopup : UIPopup
{
    [Field] private ExpBonusTimer? timeCounter;

    public virtual void Initialize(DateTime endDate, IClock clock, int durationOfSingleIteration) => timeCounter?.Run(endDate, clock);

    public void RefreshEndDate(DateTime endDate) => timeCounter?.RefreshEndDate(endDate);

    protected override void Initialize() { }
    protected override void OnBackButton() { }
    protected override void OnFullyClosed() => timeCounter?.Stop();
}

/// <summary>Tells that the bonus runs, and asks for nothing.</summary>
public sealed class ExpBonusPopupAdFree : ExpBonusPopup
{
    public OrvaneEventSource OnFinished { get; set; } = new();

    protected override void OnFullyClosed()
    {
        base.OnFullyClosed();
        OnFinished.Invoke();
    }
}

/// <summary>Offers minutes of bonus for a video.</summary>
public class ExpBonusPopupWithReward : ExpBonusPopup
{
    private const string EXPBONUS_MINUTES_FOR_AD = "EXPBONUS_MINUTES_FOR_VIDEO_AD";
    private const RewardedVideoAppContext Context = RewardedVideoAppContext.GameplayExpBonusReward;

    [Field] protected Button rewardedVideoButton = null!;
    [Field] protected LocalisedLabel offerText = null!;
    [Field] private float refreshRate = 1;
    [Field] private bool shouldFormatTimeInText;
    [Inject] private readonly IRewardedVideoDisplay _rewardedDisplay = null!;
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    private bool _isRewarded;

    public OrvaneEventSource OnExtended { get; set; } = new();
    public OrvaneEventSource OnRewardButtonClicked { get; set; } = new();
    public OrvaneEventSource OnDeclined { get; set; } = new();

    private bool IsVideoReady => _rewardedDisplay.IsRewardedVideoReady();

    public override void Initialize(DateTime endDate, IClock clock, int durationOfSingleIteration)
    {
        base.Initialize(endDate, clock, durationOfSingleIteration);
        var minutes = TimeSpan.FromMinutes(durationOfSingleIteration);
        var amount = shouldFormatTimeInText ? SimpleTimeFormatProvider.GetTimeFormatted(minutes) : $"{durationOfSingleIteration}";
        offerText.SetParameter(EXPBONUS_MINUTES_FOR_AD, amount);
        offerText.Localise();
        Async.Run(Refresh);
    }

    public void TryToShowReward()
    {
        OnRewardButtonClicked.Invoke();
        if (!IsVideoReady)
        {
            _adNotDisplayedInfo.TryLogEventAboutRewardedVideoIsNotReady(Context, 0);
            return;
        }

        _adNotDisplayedInfo.LogEventAboutRewardedVideoIsReady(Context, 0);
        _rewardedDisplay.ShowRewardedVideo(Context, 0, OnAdClosedCallback);
    }

    protected override void OnBackButton()
    {
        if (!_isRewarded) OnDeclined.Invoke();
    }

    private void OnAdClosedCallback(bool isEarned)
    {
        if (!isEarned) return;

        _isRewarded = true;
        OnExtended.Invoke();
    }

    private async Task Refresh()
    {
        while (!IsClosing)
        {
            rewardedVideoButton.IsInteractable = IsVideoReady;
            await Async.Delay(refreshRate);
        }
    }
}

/// <summary>The running bonus, with the offer to extend it until its limit is reached.</summary>
public sealed class ExpBonusPopupBasic : ExpBonusPopupWithReward
{
    [Field] private Node okButtonGO = null!;
    [Field] private Node laterButton = null!;

    public void DisableExtending()
    {
        rewardedVideoButton.Node.SetActive(false);
        offerText.Node.SetActive(false);
        laterButton.SetActive(false);
        okButtonGO.SetActive(true);
    }
}
