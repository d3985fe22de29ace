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
