/*
 * Dims the screen for a document popup and removes itself after it. Initialize sends presses of
 * the background button to the popup; InitAnimation fades the dimming in and starts a wait for the
 * popup's end, after which input is blocked, the dimming fades out and the node is destroyed.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The holder of a popup that is an interface document. It outlives the popup until the dimming is gone.</summary>
public sealed class UiDocumentPopupSkeleton : OrvaneSceneObject
{
    private const float ANIMATION_IN_DURATION = 0.3f;
    private const float ANIMATION_OUT_DURATION = 0.15f;

    [Field] private PredefinedPopupBackgrounds backgrounds = null!;
    [Field] private Button fullscreenBackButton = null!;
    [Field] private Node inputBlocker = null!;

    public void Initialize(GenericUiDocumentPopup popup)
    {
        fullscreenBackButton.Clicked.RemoveAllListeners();
        fullscreenBackButton.Clicked.AddListener(popup.OnBackButtonClicked);
        foreach (var support in popup.Node.GetAllInChildren<BackButtonSupport>()) support.SetUsualButton(fullscreenBackButton);
    }

    public void InitAnimation(GenericUiDocumentPopup popup)
    {
        backgrounds.SetBackground();
        _ = Fade(1, ANIMATION_IN_DURATION, InputWorkingWhenAlpha.GreaterThanZero);
        Async.Run(() => FadeOutAfter(popup));
    }

    private async Task FadeOutAfter(GenericUiDocumentPopup popup)
    {
        // Completes on a forced close as well, so the dimming goes in that case, too.
        await Async.WaitFor(popup.WaitUntilClosed());
        inputBlocker.SetActive(true);
        Input.LetPressesWaitFor(Node);
        await Fade(0, ANIMATION_OUT_DURATION, InputWorkingWhenAlpha.EqualToOne);
        Destroy(Node);
    }

    private Tween Fade(float alpha, float seconds, InputWorkingWhenAlpha rule)
    {
        var group = backgrounds.GetMainUiGroup();
        // Two fades must not write the same alpha. A popup closed 0.1 s into the 0.3 s fade-in
        // loses that tween, and the new one starts from the alpha reached.
        Tween.KillAll(group);
        return Tween.To(() => group.Alpha, value => group.SetAlphaAndClickable(value, rule), alpha, seconds).For(group);
    }
}
