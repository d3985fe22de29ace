using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The frame and the words that go with a shared picture.</summary>
/// <param name="ShareText">The term of the words, or the words themselves.</param>
public readonly record struct ShareConfig(
    string? ShareText,
    string? Hashtag,
    bool ShouldDisplaySharePopup,
    bool IsShareEnable,
    string? SharedBucketName,
    string ShareFrameUrl,
    string SareFileName) : IConfig
{
    public string GetWords() => Terms.TryTranslate(ShareText ?? "", out var words) ? words : ShareText ?? "";
}
