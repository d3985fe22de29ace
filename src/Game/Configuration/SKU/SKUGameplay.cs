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

/// <inheritdoc cref="ISKUGameplay"/>
public sealed class SKUGameplay : ISKUGameplay
{
    public SKUGameplay(IGameplayTypeProvider gameplayTypeProvider)
    {
        switch (gameplayTypeProvider.GameplayType)
        {
            case GameplayType.Coloring:
                SupportsTimerWithCounterAdBreak = false;
                break;

            case GameplayType.Jigsaw:
                ConfigureLegacyJigsawFamily();
                break;

            case GameplayType.BlockJigsaw:
                DisplayAdBreaksDuringGameplay = false;
                DisplayGameplayOffersAtBottom = true;
                GameplayUsed = SKUGameplayType.BLOCK_JIGSAW;
                break;

            case GameplayType.DiamondPainting:
                ConfigureGridPainting(highQualityFrameRate: 30);
                break;

            case GameplayType.CrossStitch:
                ConfigureGridPainting(highQualityFrameRate: 45);
                DragHapticsRequireApplePencil = true;
                break;
        }
    }

    public bool DisplayAdBreaksDuringGameplay { get; } = true;
    public bool SupportsTimerWithCounterAdBreak { get; } = true;
    public bool DisplayGameplayOffersAtBottom { get; private set; }

    /// <summary>Off for all: no desktop can be felt, and a switch without effect is none.</summary>
    public bool HapticsEnabled => false;

    public bool HideLoadingScreenBeforeRunGameplay { get; private set; } = true;
    public bool EnableNativeBackButtonGameplay { get; private set; } = true;
    public bool DragHapticsRequireApplePencil { get; }
    public int GameplayTargetFrameRateHighQuality { get; private set; } = 60;
    public int GameplayTargetFrameRateLowQuality { get; private set; } = 60;
    public SKUGameplayType GameplayUsed { get; private set; } = SKUGameplayType.SVG_COLORING;

    public void ConfigureLegacyJigsawFamily()
    {
        GameplayUsed = SKUGameplayType.PUZZLE_BY_NUMBERS;
        DisplayGameplayOffersAtBottom = true;
    }

    private void ConfigureGridPainting(int highQualityFrameRate)
    {
        DisplayGameplayOffersAtBottom = true;
        HideLoadingScreenBeforeRunGameplay = false;
        EnableNativeBackButtonGameplay = false;
        GameplayTargetFrameRateHighQuality = highQualityFrameRate;
        GameplayTargetFrameRateLowQuality = 30;
        GameplayUsed = SKUGameplayType.DIAMOND_PAINTING;
    }
}
