using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

public sealed class OrvaneAdSettingsDB : DataAsset
{
    [Field] public OrvaneAdSettings Settings { get; private set; } = new();

    /// <summary>For the game that would otherwise promote itself.</summary>
    [Field] public OrvaneAdSettings OtherSettings { get; private set; } = new();
}

/// <summary>What the house ad says and where it leads.</summary>
public sealed class OrvaneAdSettings
{
    [Field] public string OrvaneAdUrl { get; private set; } = "";
    [Field] public string DownloadTextInfo { get; private set; } = "";
    [Field] public Sprite? DownloadImageSprite { get; private set; }
    [Field] public GameplaySkuType GameplayToPromote { get; private set; }
}
