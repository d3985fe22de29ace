using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.ArtScene.Coins;

/// <summary>Times are seconds; the position is that of the reward moment, in pixels.</summary>
public readonly record struct RewardShowButtonParams(
    Action OnButtonClickAction, bool ShouldBeForFree, int RewardValue, int TimeBeforeBlinking, int BlinkingTime, Vector2 CurrentScreenPosition);

/// <summary>The coin beside the picture. Left alone, it blinks after a while and shrinks away.</summary>
public sealed class UIRewardButton : OrvaneSceneObject
{
    [Field] private Node videoRewardSkin = null!;
    [Field] private Text coinsText = null!;
    [Field] private FlyingStarsAnimator coinRewardAnimation = null!;
    [Field] private Button button = null!;
    [Field] private UIAnimatedButtonFacade animationFacade = null!;
    private RewardShowButtonParams _parameters;

    public new void Initialize()
    {
        coinRewardAnimation.Initialize();
        animationFacade.Initialize();
        Hide();
    }

    public void Show(RewardShowButtonParams parameters)
    {
        _parameters = parameters;
        coinsText.Content = $"+{parameters.RewardValue}";
        videoRewardSkin.SetActive(!parameters.ShouldBeForFree);
        button.IsInteractable = true;
        button.Node.SetActive(true);
        animationFacade.ParticleAnimation(parameters.CurrentScreenPosition);
        Async.RunAfterTime(StartBlinking, parameters.TimeBeforeBlinking);
    }

    public void Hide()
    {
        button.IsInteractable = false;
        button.Node.SetActive(false);
        DisableStartBlinkingAndResetState();
        animationFacade.ResetState();
    }

    public void OnButtonClick()
    {
        button.IsInteractable = false;
        _parameters.OnButtonClickAction();
    }

    /// <summary>One star flies from the coin to the animator's target.</summary>
    public void AnimateCoinReward(Action? onEnd) =>
        coinRewardAnimation.AnimateOneStarFrom(button.Node.Position.AsVector2(), FlyingStartDestination.ObjectCenter, onEnd);

    public void DisableStartBlinkingAndResetState() => Async.CancelAll();

    private void StartBlinking()
    {
        animationFacade.BlinkingAnimation();
        Async.RunAfterTime(StartFinishing, _parameters.BlinkingTime - 1);
    }

    private void StartFinishing() => animationFacade.FinishAnimation();
}
