using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Ads.AdsPersonalization.Config;

public readonly record struct AdsPersonalizationConfig(
    bool IsEditor,
    bool IsIOSMobile,
    bool IsAndroidMobile,
    bool IsIOSVersionSupportingAtt) : IConfig;
