namespace Orvane.Toolkit;

/// <summary>Chooses the preset in force: light or dark, with what an event lays over it.</summary>
internal sealed class ThemePresetProvider
{
    private readonly IColorModeManager _colorModeManager;
    private readonly ThemePreset _localLightPreset;
    private readonly ThemePreset _localDarkPreset;
    private ThemePreset _lightThemePreset = null!;
    private ThemePreset _darkThemePreset = null!;

    public ThemePresetProvider(IColorModeManager colorModeManager, ThemePreset localLightPreset, ThemePreset localDarkPreset)
    {
        (_colorModeManager, _localLightPreset, _localDarkPreset) = (colorModeManager, localLightPreset, localDarkPreset);
        ResetToDefaults();
    }

    public ThemePreset CurrentPreset { get; private set; } = null!;

    public void UpdateForCurrentMode() => CurrentPreset = GetPresetForMode(_colorModeManager.CurrentMode);

    public void ApplyCustomPresets(ThemePreset light, ThemePreset dark) => RebuildPresets(light, dark);

    public void ResetToDefaults() => RebuildPresets(null, null);

    public ThemePreset GetPresetForMode(ColorMode mode)
    {
        switch (mode)
        {
            case ColorMode.Dark: return _darkThemePreset;
            case ColorMode.Light or ColorMode.Unspecified: return _lightThemePreset;
            default:
                OVL.Error((object)$"Mode: {mode} is not supported!");
                return _lightThemePreset;
        }
    }

    // What an event changes in the light holds in the dark, too, unless its dark theme says otherwise.
    private void RebuildPresets(ThemePreset? customLight, ThemePreset? customDark)
    {
        _lightThemePreset = _localLightPreset;
        _darkThemePreset = ThemePreset.Merge(_localLightPreset, _localDarkPreset);
        if (customLight is not null)
        {
            _lightThemePreset = ThemePreset.Merge(_localLightPreset, customLight);
            _darkThemePreset = ThemePreset.Merge(_darkThemePreset, customDark is null ? customLight : ThemePreset.Merge(customLight, customDark));
        }

        UpdateForCurrentMode();
    }
}
