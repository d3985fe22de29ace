using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Authored settings that several features share.</summary>
public class CommonSettingsDB : DataAsset
{
    [Field] public string PrivacyPolicyUrl { get; private set; } = "";
    [Field] public string FacebookUrl { get; private set; } = "";

    /// <summary>Such displays show colours stronger than others.</summary>
    [Field] public float SuperAmoledDisplayColorsSaturationMultiplier { get; private set; } = 0.8f;

    [Field] public List<string> ValidDeepLinkPrefixes { get; private set; } = [];
    [Field] public List<string> ValidSchemePrefixes { get; private set; } = [];
    [Field] public string NotificationTitle { get; private set; } = "";
}
