using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;
using Timer = Orvane.Toolkit.Timer;

namespace Orvane.UI;

/// <summary>Tells in the preview how long an art has to wait, and offers a film instead.</summary>
public sealed class UIArtPreviewCooldownAndAdsInfoBox : OrvaneSceneObject
{
    [Field] private Color grayColor = new(0.6f, 0.6f, 0.6f);
    [Field] private Button button = null!;
    [Field] private UIGraphicsGroup? graphics;
    [Field] private List<Node> videoButtonItems = [];
    [Field] private List<Node> timerItems = [];
    [Field] private Timer timer = null!;
    [Inject] private readonly IRewardedVideoDisplay _adsManager = null!;
    [Inject] private readonly NormalExperimentConfig _experiment;

    private IPlayableContentItem _playableContentItem = null!;

    public void Refresh(IPlayableContentItem art)
    {
        Initialize();
        _playableContentItem = art;
        using var cooldown = CreateUseCase<IArtClaimCooldown>();
        var waits = art.GetLockType() == ArtLockType.Cooldown
            && _experiment.ContentUnlockingMode is not (ContentUnlockingModeEnum.UnlockAnyWithAd or ContentUnlockingModeEnum.RandomWithAds);

        // An art that does not open with time must have its film.
        Refresh(_adsManager.IsRewardedVideoReady(), showVideoButtonItems: cooldown.IsAvailable || !waits, showTimerItems: waits);
    }

    public void Refresh(bool useVideoButtonOriginalColors, bool showVideoButtonItems, bool showTimerItems)
    {
        button.IsInteractable = useVideoButtonOriginalColors;
        if (useVideoButtonOriginalColors) graphics?.RestoreOriginalColors();
        else graphics?.SetColorToGraphics(grayColor);
        videoButtonItems.SetActive(showVideoButtonItems);
        timerItems.SetActive(showTimerItems);
        var now = GetDependency<IDateProvider>().UtcNow;
        timer.StartTimer(now, _playableContentItem.CooldownEndTime(), useUtc: true);
    }
}
