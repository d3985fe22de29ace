namespace Orvane.Configuration;

/// <summary>The features that tell the applications of the family apart. Fixed by the build.</summary>
public interface ISKUConfiguration
{
    ISKUEconomy SKUEconomy { get; }
    ISKUGameplay SKUGameplay { get; }

    bool IsOrvaneCloudAsDefault { get; }
    bool IsAutoNativeCloudLoginEnabled { get; }
    bool IsGoogleAuthEnabled { get; }
    bool IsApplePencilSupported { get; }
    bool AreApplePencilSettingsSupported { get; }
    bool UseSuffixForPreview { get; }
    bool NotificationsEnabled { get; }
    bool BigNotificationsIconsEnabled { get; }
    bool EnableExitWarningOnNoActions { get; }
    bool EnableUsingTintFactorFromRemoteForArtPreview { get; }
    bool ArtTagsEnabled { get; }
    bool CollectionTagsExperimentEnabled { get; }
    bool EnableCustomShareDescription { get; }
    bool IsUserGestureLoggingEnabledInGameplay { get; }
    string? SharedBucketName { get; }
    ContentFormatType ContentFormat { get; }
    bool IsConfettiAnimationEnabled { get; }
    bool IsAdsEnabled { get; }
    bool IsCrossPromoEnabled { get; }
    bool IsDailyContentEnabled { get; }
    bool IsDailyLoginRewardEnabled { get; }
    bool IsPushMessagingEnabled { get; }
    bool IsSocialEnabled { get; }
    bool IsDeepLinksEnabled { get; }
    bool IsAppleSignInEnabled { get; }
    bool IsFacebookSdkEnabled { get; }
    bool IsCloudLoginEnabled { get; }
    bool AreSocialLinksEnabled { get; }
    bool IsHomeTabEnabled { get; }
    bool AreBannersEnabledInEditor { get; }
    bool EnableSharePatternOfArt { get; }
}

/// <inheritdoc cref="ISKUConfiguration"/>
public sealed class SKUConfiguration : ISKUConfiguration
{
    private readonly SKUEconomy economy;

    public SKUConfiguration(IGameplayTypeProvider gameplayTypeProvider)
    {
        economy = new SKUEconomy(gameplayTypeProvider);
        SKUGameplay = new SKUGameplay(gameplayTypeProvider);

        switch (gameplayTypeProvider.GameplayType)
        {
            case GameplayType.Coloring:
                IsOrvaneCloudAsDefault = false;
                IsAutoNativeCloudLoginEnabled = true;
                IsApplePencilSupported = true;
                AreApplePencilSettingsSupported = true;
                EnableExitWarningOnNoActions = false;
                EnableUsingTintFactorFromRemoteForArtPreview = true;
                CollectionTagsExperimentEnabled = true;
                SharedBucketName = "coloring";
                break;

            case GameplayType.Jigsaw:
                ArtTagsEnabled = true;
                CollectionTagsExperimentEnabled = true;
                SharedBucketName = "jigsaw";
                ContentFormat = ContentFormatType.Jigsaw;
                break;

            case GameplayType.BlockJigsaw:
                IsOrvaneCloudAsDefault = false;
                NotificationsEnabled = false;
                SharedBucketName = "block";
                ContentFormat = ContentFormatType.Jigsaw;
                break;

            case GameplayType.DiamondPainting:
                ApplyGridPainting("diamond");
                break;

            case GameplayType.CrossStitch:
                ApplyGridPainting("crossStitch");
                EnableSharePatternOfArt = true;
                break;
        }
    }

    public ISKUEconomy SKUEconomy => economy;
    public ISKUGameplay SKUGameplay { get; }

    public bool IsOrvaneCloudAsDefault { get; private set; } = true;
    public bool IsAutoNativeCloudLoginEnabled { get; }
    public bool IsGoogleAuthEnabled => true;
    public bool IsApplePencilSupported { get; private set; }
    public bool AreApplePencilSettingsSupported { get; }
    public bool UseSuffixForPreview { get; private set; } = true;
    public bool NotificationsEnabled { get; private set; } = true;
    public bool BigNotificationsIconsEnabled { get; private set; }
    public bool EnableExitWarningOnNoActions { get; } = true;
    public bool EnableUsingTintFactorFromRemoteForArtPreview { get; }
    public bool ArtTagsEnabled { get; }
    public bool CollectionTagsExperimentEnabled { get; }
    public bool EnableCustomShareDescription { get; private set; }
    public bool IsUserGestureLoggingEnabledInGameplay { get; private set; }
    public string? SharedBucketName { get; private set; }
    public ContentFormatType ContentFormat { get; private set; } = ContentFormatType.Coloring;
    public bool IsConfettiAnimationEnabled { get; private set; } = true;
    public bool IsAdsEnabled { get; private set; } = true;
    public bool IsCrossPromoEnabled { get; private set; } = true;
    public bool IsDailyContentEnabled { get; private set; } = true;
    public bool IsDailyLoginRewardEnabled { get; private set; } = true;
    public bool IsPushMessagingEnabled { get; private set; } = true;
    public bool IsSocialEnabled { get; private set; } = true;
    public bool IsDeepLinksEnabled { get; private set; } = true;
    public bool IsAppleSignInEnabled { get; private set; } = true;
    public bool IsFacebookSdkEnabled { get; private set; } = true;
    public bool IsCloudLoginEnabled { get; private set; } = true;
    public bool AreSocialLinksEnabled { get; private set; } = true;
    public bool IsHomeTabEnabled { get; private set; } = true;
    public bool AreBannersEnabledInEditor { get; private set; } = true;
    public bool EnableSharePatternOfArt { get; }

    /// <summary>Leaves a small application: no accounts, ads, social features or daily content.</summary>
    public void ApplyMinimalSKUDisables()
    {
        IsOrvaneCloudAsDefault = false;
        NotificationsEnabled = false;
        IsAdsEnabled = false;
        IsCrossPromoEnabled = false;
        IsDailyContentEnabled = false;
        IsDailyLoginRewardEnabled = false;
        IsPushMessagingEnabled = false;
        IsSocialEnabled = false;
        IsDeepLinksEnabled = false;
        IsAppleSignInEnabled = false;
        IsFacebookSdkEnabled = false;
        IsCloudLoginEnabled = false;
        AreSocialLinksEnabled = false;
        IsHomeTabEnabled = false;
        economy.ApplyMinimalSKUDisables();
    }

    private void ApplyGridPainting(string sharedBucketName)
    {
        IsApplePencilSupported = true;
        UseSuffixForPreview = false;
        BigNotificationsIconsEnabled = true;
        EnableCustomShareDescription = true;
        IsUserGestureLoggingEnabledInGameplay = true;
        SharedBucketName = sharedBucketName;
        ContentFormat = ContentFormatType.Diamond;
        IsConfettiAnimationEnabled = false;
        AreBannersEnabledInEditor = false;
    }
}
