namespace Orvane.Services;

/// <summary>The frame and the words that go with a shared picture.</summary>
public readonly record struct ShareConfig(
    string? ShareText,
    string? Hashtag,
    bool ShouldDisplaySharePopup,
    bool IsShareEnable,
    string? SharedBucketName,
    string ShareFrameUrl,
    string SareFileName) : IConfig;
