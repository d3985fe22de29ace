namespace Orvane.Configuration;

public interface ISKUGameplay
{
    bool DisplayAdBreaksDuringGameplay { get; }
    bool SupportsTimerWithCounterAdBreak { get; }
    bool DisplayGameplayOffersAtBottom { get; }
    bool HapticsEnabled { get; }
    bool HideLoadingScreenBeforeRunGameplay { get; }
    bool EnableNativeBackButtonGameplay { get; }
    bool DragHapticsRequireApplePencil { get; }

    /// <summary>Frames a second.</summary>
    int GameplayTargetFrameRateHighQuality { get; }
    int GameplayTargetFrameRateLowQuality { get; }
    SKUGameplayType GameplayUsed { get; }
}
