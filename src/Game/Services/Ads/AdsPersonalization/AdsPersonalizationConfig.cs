namespace Orvane.Services;

public readonly record struct AdsPersonalizationConfig(
    bool IsEditor,
    bool IsIOSMobile,
    bool IsAndroidMobile,
    bool IsIOSVersionSupportingAtt) : IConfig;
