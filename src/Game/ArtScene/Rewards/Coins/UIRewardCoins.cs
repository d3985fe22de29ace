using System.Numerics;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.ArtScene.Coins;

/// <summary>The button and the popup of the coin offer.</summary>
public sealed class UIRewardCoins : OrvaneSceneObject
{
    [Field] private UIRewardButton uiRewardButton = null!;
    [Field] private Node coinIcon = null!;
    [Field] private StackedBackButton backButton = null!;
    private RewardPopup? popup;

    public OrvaneEventSource OnRewardVideoButtonClicked { get; set; } = new();
    public OrvaneEventSource OnRewardCloseButtonClicked { get; set; } = new();
    public Vector2 CoinsSpawnPosition => coinIcon.Position.AsVector2();

    /// <summary>The button's place if the popup has been closed meanwhile.</summary>
    public Vector2 CoinsSpawnPositionDialog => popup?.CoinsSpawnPosition ?? CoinsSpawnPosition;

    public void ShowButton(RewardShowButtonParams parameters) => uiRewardButton.Show(parameters);
    public void HideButton() => uiRewardButton.Hide();
    public void AnimateFreeCoinReward(Action? onEnd) => uiRewardButton.AnimateCoinReward(onEnd);
    public void ChangeRewardPopupButton(RewardButtonType buttonType) => popup?.RefreshVisuals(buttonType);

    public void ShowPopup(RewardPopupShowParams parameters)
    {
        popup = GetDependency<IPopupsSpawn>().PopupSystem.SpawnOnDemand<RewardPopup>(PopupType.CoinRewardInGameplayPopup, onClosed: null)!;
        popup.Initialize(parameters);
        popup.OnRewardPopupVideoButtonClicked += CreateHandler(OnRewardVideoButtonClicked);
        popup.OnRewardPopupCloseButtonClicked += CreateHandler(OnRewardCloseButtonClicked);
        // That button stays bright above this popup: it would lead out of the picture and leave the popup behind.
        backButton.AddAction(OnRewardCloseButtonClicked.Invoke);
    }

    public Task UpgradeStage()
    {
        if (popup is null)
        {
            Offers.CoinsButtonInGameplay.AdWatchedNoRewardGained.LogEvent();
            return Task.CompletedTask;
        }

        var ended = new AsyncTrigger();
        popup.UpgradeStage(ended);
        return Async.WaitFor(ended);
    }

    public void ClosePopup()
    {
        var closing = popup;
        popup = null;
        closing?.ClosePopup();
        backButton.RemoveAction(OnRewardCloseButtonClicked.Invoke);
    }
}
