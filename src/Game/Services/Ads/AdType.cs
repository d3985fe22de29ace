namespace Orvane.Services;

public enum AdType
{
    Interstitial = 0,
    RewardedVideo = 1,
    Banner = 2,
}

/// <summary>Why there is no full-screen ad to show.</summary>
public enum AdNotReadyReason
{
    UnsupportedError = 0,
    NoConnection = 1,
    NoFill = 2,
    WaterfallEmpty = 3,
    TechError = 4,
    Disabled = 5,
    PlacementInactive = 6,
    StillDownloading = 7,
    PluginNotInitialized = 8,
    ProviderNotInitialized = 9,
}

/// <summary>Whether an ad would be the first of its type in the session. Banners make no difference.</summary>
public enum AdsSessionContext
{
    FirstImpression = 1,
    NonFirstImpression = 2,
    Generic = 4,
}

/// <summary>Where an interstitial is asked for.</summary>
public enum InterstitialAppContext
{
    MaximizeInGameplay_Instant = 0,
    MaximizeInGameplay_Delayed = 1,
    ArtOpening = 2,
    AfterTimelapseOfferSelectorInArt = 3,
    Debug = 4,
    AfterBackButtonOfferSelectorInArt = 5,
    AdBreak = 6,
    DailyReward = 7,
    NextArt = 8,
}

/// <summary>Where a rewarded video is asked for.</summary>
public enum RewardedVideoAppContext
{
    PremiumShop = 0,
    DailyArtClaiming = 1,
    NormalArtClaiming = 2,
    NormalArtSkippingCooldown = 3,
    GameplayCoinsReward = 4,
    Debug = 6,
    GameplayExpBonusReward = 7,
    DailyReward = 8,
    DoublingOnArtFinish = 9,
    CrossPromotion = 10,
}

/// <summary>A place for an ad in the game. Its id also names its waterfall in the mediation's configuration.</summary>
public sealed record AdPlacement(AdsSessionContext SessionContext, string AdUnitID);
