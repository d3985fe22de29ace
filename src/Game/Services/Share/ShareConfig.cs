using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;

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

public sealed class ShareConfigProvider(ISpecificConfiguratorProviders providers, IConfiguratorEventsListener listener)
    : ConfigGenerator(providers)
{
    private const string Key = "ShareConfig";
    private const string TextKey = "share_text_value";
    private const string HashtagKey = "share_hashtag_value";

    private GenericConfigurationResult<JsonNode> words;

    public override void CreateConfig()
    {
        words = new(CreateDefault(), false);
        if (!SKU.EnableCustomShareDescription) return;

        try
        {
            words = new(RemoteValues.GetJson(Key), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            listener.OnDefaultValuesUsed(Key);
            words = new(CreateDefault(), true);
        }
    }

    public override IConfig GetConfig() => new ShareConfig(
        Read(TextKey),
        Read(HashtagKey),
        ShouldDisplaySharePopup: !Platform.IsAndroidDevice || DeveloperSwitches.IsOn(DeveloperSwitches.SharePopup),
        IsShareEnable: Platform.IsAndroidDevice,
        SKU.SharedBucketName,
        Environment.GetHost("CDN_SHARE_FRAME"),
        "Generic_frame_share.png");

    public override bool CheckConfigResolveAsExpected() => !words.IsFallbackValue;

    private static JsonObject CreateDefault() => new()
    {
        [TextKey] = "SharePopup/words",
        [HashtagKey] = "",
    };

    private string? Read(string key) => words.Value.Has(key) ? words.Value[key].Value : null;
}
