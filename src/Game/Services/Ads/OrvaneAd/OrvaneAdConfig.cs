using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The full-screen ad for a sibling application.</summary>
/// <param name="GameplayType">Gameplay of the promoted application.</param>
/// <param name="IsAdsEnabled">This build shows ads at all.</param>
public readonly record struct OrvaneAdConfig(
    string OrvaneAdUrl,
    bool AreOrvaneAdsEnabled,
    string DownloadTextInfo,
    Sprite? DownloadImageSprite,
    GameplaySkuType GameplayType,
    bool IsInstantCloseEnabled,
    string ReferrerSource,
    bool IsAdsEnabled) : IConfig;
