/*
 * Holds the interstitial screens as a list of entries, each with a screen id, localization keys
 * for its texts and a path for its top image. Strings left unset are empty, not null.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The screens that house interstitials can show.</summary>
public sealed class InterstitialContentDB : DataAsset
{
    [Field] public List<InterstitialContentData> ContentDefinitions { get; private set; } = [];
}

public sealed class InterstitialContentData
{
    [Field] public string ScreenId = "";
    [Field] public string ResourceKey = "";
    [Field] public string TitleLocalizationKey = "";
    [Field] public string DescriptionLocalizationKey = "";
    [Field] public string DismissButtonLocalizationKey = "";
    [Field] public string TopImageTexturePath = "";
}
