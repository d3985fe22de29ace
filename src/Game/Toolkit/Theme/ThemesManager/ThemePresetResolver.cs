using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Turns what a preset links into values.</summary>
internal sealed class ThemePresetResolver(List<ColorData> colorsData, ISpriteProvider spriteProvider)
{
    private readonly List<ColorData> _colorsData = colorsData;
    private readonly ISpriteProvider _spriteProvider = spriteProvider;

    public Color GetColor(ThemePreset preset, ColorPlacement placement)
    {
        foreach (var link in preset.colorLinks)
        {
            if (link.placement != placement) continue;

            foreach (var data in _colorsData)
                if (data.type == link.colorType) return data.color;
            throw new KeyNotFoundException($"The palette has no colour {link.colorType}, which {placement} is linked to.");
        }

        throw new KeyNotFoundException($"The theme says nothing about {placement}.");
    }

    public float GetFloat(ThemePreset preset, FloatType type)
    {
        foreach (var link in preset.floatLinks)
            if (link.type == type) return link.value;
        throw new KeyNotFoundException($"The theme says nothing about {type}.");
    }

    public Sprite? GetSprite(ThemePreset preset, SpriteType type) => preset.GetSprite(type, _spriteProvider);
}

/// <summary>Looks values up in the preset in force, or in that of a named mode.</summary>
internal sealed class ThemeValueProvider(ThemePresetResolver resolver, ThemePresetProvider presetManager)
{
    private readonly ThemePresetResolver _resolver = resolver;
    private readonly ThemePresetProvider _presetManager = presetManager;

    public Color GetColor(ColorPlacement placement) => _resolver.GetColor(_presetManager.CurrentPreset, placement);

    public Color GetColor(ColorPlacement placement, ColorMode mode) => _resolver.GetColor(_presetManager.GetPresetForMode(mode), placement);

    public float GetFloat(FloatType type) => _resolver.GetFloat(_presetManager.CurrentPreset, type);

    public float GetFloat(FloatType type, ColorMode mode) => _resolver.GetFloat(_presetManager.GetPresetForMode(mode), type);

    public Sprite? GetSprite(SpriteType type) => _resolver.GetSprite(_presetManager.CurrentPreset, type);
}
