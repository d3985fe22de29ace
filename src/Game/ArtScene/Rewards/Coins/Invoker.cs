using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene.Coins;

/// <summary>Decides when coins may be offered beside the picture.</summary>
public sealed class Invoker : OrvaneSceneObject, IReward, IDisplayable
{
    private const string NEXT_DISPLAY_TIME_KEY = "NextCoinsRewardDisplayTime_KEY";

    [Field] private Controller controller = null!;
    [Field] private int delayFromArtOpen = 60;
    private PrefsLegacyValue<DateTime> _nextCoinsRewardDisplayTimePrefs = null!;
    private IClueStatus _clueController = null!;
    private IClock _clock = null!;
    private List<IDisplayable> _otherDisplayableRewards = [];
    private bool _isFirstTimeFromArtOpen = true;
    private bool _offerDisabled;

    public bool IsVisible { get; private set; }

    public void Initialize(ClueController clueController, IClock clock, List<IDisplayable> otherDisplayableRewards)
    {
        _nextCoinsRewardDisplayTimePrefs = new PrefsLegacyValue<DateTime>(NEXT_DISPLAY_TIME_KEY, DateTime.UnixEpoch);
        (_clueController, _clock, _otherDisplayableRewards) = (clueController, clock, otherDisplayableRewards);
        clueController.OnIsAvailableChangedEvent += CreateHandler<bool>(TryDisableReward);
        controller.Initialize(OnRewardClosed);

        // A wait goes on from the last art; one of more than an hour comes from a clock that was changed.
        var wait = _nextCoinsRewardDisplayTimePrefs.Value - clock.UtcTime;
        if (wait < TimeSpan.Zero || wait > TimeSpan.FromHours(1)) StartWaiting();
    }

    public bool IsReady() => CouldDisplayReward();

    public void Grant(Vector2 positionOnScreenInPixels)
    {
        IsVisible = true;
        controller.TryDisplayReward(positionOnScreenInPixels);
    }

    /// <summary>No more offers in this art.</summary>
    public void DisableReward()
    {
        TryDisableReward(isClueAvailable: true);
        _offerDisabled = true;
    }

    public int GetCurrentTimespan() => _isFirstTimeFromArtOpen ? delayFromArtOpen : controller.GetCurrentTimespan;

    private bool CouldDisplayReward() => !_offerDisabled && !IsVisible && _clock.UtcTime > _nextCoinsRewardDisplayTimePrefs.Value
        && !_otherDisplayableRewards.Exists(static other => other.IsVisible) && _clueController is { IsAvailableSoon: false, IsAvailable: false };

    private void TryDisableReward(bool isClueAvailable)
    {
        if (!isClueAvailable || !IsVisible) return;

        controller.HideButton();
        OnRewardClosed();
    }

    private void OnRewardClosed()
    {
        _isFirstTimeFromArtOpen = IsVisible = false;
        StartWaiting();
    }

    private void StartWaiting() => _nextCoinsRewardDisplayTimePrefs.Value = _clock.UtcTime.AddSeconds(GetCurrentTimespan());
}
