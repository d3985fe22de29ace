namespace Orvane.Services;

/// <summary>The house interstitials: which screens exist, and which of them a player sees after how many active days.</summary>
public sealed record OrvaneInterstitialConfig(
    bool AreOrvaneAdsEnabled,
    bool ShowAdsToExistingUsers,
    bool IsOrvaneInterstitialsEnabled,
    IReadOnlyDictionary<string, InterstitialContentConfig> InterstitialContentData,
    IReadOnlyList<string> OnboardingSequence,
    IReadOnlyList<SegmentConfig> Segments,
    IReadOnlyList<InterstitialContentConfig> AllAvailableContentScreens) : IConfig;

public sealed record InterstitialContentConfig(
    string ScreenId,
    string ResourceKey,
    string TitleLocalizationKey,
    string DescriptionLocalizationKey,
    string DismissButtonLocalizationKey,
    Optional<string> TopImageTexturePath);

/// <param name="MaxActiveDays">None: the segment has no end.</param>
/// <param name="AdIntensityCap">None: no cap.</param>
public sealed record SegmentConfig(
    string SegmentId,
    int MinActiveDays,
    int? MaxActiveDays,
    bool ShowInterstitialAd,
    int? AdIntensityCap,
    IReadOnlyList<string> ContentPool);
