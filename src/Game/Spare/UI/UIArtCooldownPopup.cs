/*
 * Sets up the whole box in one call. A ready rewarded video decides whether the button can be
 * pressed and keeps its colours, the claim cooldown decides on the video button, and the
 * experiment's unlocking mode on the timer. Nothing here follows later changes, so Show has to be
 * called again for them.
 */
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The box of an art that has to wait. It lays itself out around the parts that apply.</summary>
public sealed class UIArtCooldownPopup : OrvaneSceneObject
{
    [Field] private Button button = null!;
    [Field] private UIGraphicsGroup graphics = null!;
    [Field] private Color grayColor = new(0.6f, 0.6f, 0.6f);
    [Field] private Rectangle bgRectTransform = null!;
    [Field] private Node videoButtonParent = null!;
    [Field] private Node timerRectTransform = null!;
    [Inject] private readonly IRewardedVideoDisplay _rewardDisplay = null!;
    [Inject] private readonly NormalExperimentConfig _experiment;

    public void Show()
    {
        button.IsInteractable = _rewardDisplay.IsRewardedVideoReady();
        if (button.IsInteractable) graphics.RestoreOriginalColors();
        else graphics.SetColorToGraphics(grayColor);
        // Needed for one answer, and disposed when the method ends.
        using var cooldown = CreateUseCase<IArtClaimCooldown>();
        videoButtonParent.SetActive(cooldown.IsAvailable);
        timerRectTransform.SetActive(_experiment.ContentUnlockingMode != ContentUnlockingModeEnum.UnlockAnyWithAd);
        // Comes last, because the layout depends on which parts were just turned on or off.
        Layouts.Rebuild(bgRectTransform);
    }
}
