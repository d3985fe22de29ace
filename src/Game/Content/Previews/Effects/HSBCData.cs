using System.Globalization;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>A correction of a picture's colours; a new one changes nothing.</summary>
public sealed record HSBCData
{
    public HSBCData()
    {
    }

    public HSBCData(float hue, float contrast, float brightness, float saturation)
    {
        this.hue = hue;
        this.contrast = contrast;
        this.brightness = brightness;
        this.saturation = saturation;
    }

    /// <summary>Degrees, from -360 to 360.</summary>
    [Field] public float hue { get; init; }

    /// <summary>From 0 to 2.</summary>
    [Field] public float contrast { get; init; } = 1;

    /// <summary>From -1 to 1.</summary>
    [Field] public float brightness { get; init; }

    /// <summary>From 0 to 2.</summary>
    [Field] public float saturation { get; init; } = 1;

    public HSBCData ChangedHue(float value) => this with { hue = value };
    public HSBCData ChangedContrast(float value) => this with { contrast = value };
    public HSBCData ChangedBrightness(float value) => this with { brightness = value };
    public HSBCData ChangedSaturation(float value) => this with { saturation = value };

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"hue = {hue}; contrast = {contrast}; brightness = {brightness}; saturation = {saturation}");
}

public sealed class HSBCArtPreset
{
    [Field] public string artID = "";
    [Field] public HSBCData data = new();
}

public sealed class ArtsHSBCEffectDB : DataAsset
{
    [Field] public List<HSBCArtPreset> HSBCPresets = [];
}
