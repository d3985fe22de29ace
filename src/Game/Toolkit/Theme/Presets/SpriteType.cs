namespace Orvane.Toolkit;

/// <summary>Pictures that a theme sets. Event themes name them so.</summary>
public enum SpriteType
{
    Button = 0,
    ContentEdge = 1,
    Blur = 3,
    WelcomPackButton = 4,
    BacgroundWithFrame = 5,
    HolderLockedBG = 6,
    VideoImage = 7,
    FingerIcon = 8,
    BGAnimation = 10,
    GamePlayFrame = 11,
    LightDarkModeBulb = 13,
    AppLogo = 15,
    AmazonIcon = 18,
    ExpIcon = 20,
    LoadingScreenBackgroundPhotos = 21,
    MessageClaimedPopupHeader = 22,
    PrivacyNoticeBackground = 29,
    SettingsBackgroundPhotos = 30,
    EventTimerBackground = 31,
    CanNotReciveGiftIcon = 32,
    DailyIcon = 33,
    LoadingScreenTutorialExperimentImage = 34,
    PersonalizedAdsAppreciationToggleEnabled = 35,
    PersonalizedAdsAppreciationToggleDisabled = 36,
    SwipeTutorialPopupDrawingAreaFrame = 37,
    Thanksgiving = 38,
    LevelHeaderBg = 40,
}
