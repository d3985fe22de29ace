using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IThemesManager"/>
[AutoRegister]
public sealed class ThemesManager : OrvaneObject, IThemesManager
{
    private const string CustomPrefix = "CustomEvent_";

    [Inject] private readonly ISpriteProvider _spriteProvider = null!;
    private readonly ThemesDB _themesDB = Assets.Need<ThemesDB>("DBs/ThemesDB");
    private readonly ThemePresetDefinition _localLightThemePresetDefinition = Assets.Need<ThemePresetDefinition>("DBs/LightTheme");
    private readonly ThemePresetDefinition _localDarkThemePresetDefinition = Assets.Need<ThemePresetDefinition>("DBs/DarkTheme");
    [AutoDispose] private readonly IColorModeManager _colorModeManager;
    private readonly ThemePresetProvider _presetProvider;
    private readonly ThemeValueProvider _valueProvider;
    private readonly ThemeSubscriptionManager _subscriptionManager;
    private string _previousThemeName;

    public ThemesManager()
    {
        _colorModeManager = CreateUseCase<IColorModeManager>();
        _presetProvider = new ThemePresetProvider(
            _colorModeManager, _localLightThemePresetDefinition.themePreset, _localDarkThemePresetDefinition.themePreset);
        _valueProvider = new ThemeValueProvider(new ThemePresetResolver(_themesDB.palette.GetColorsData(), _spriteProvider), _presetProvider);
        _subscriptionManager = new ThemeSubscriptionManager(_valueProvider, _presetProvider.CurrentPreset);
        _previousThemeName = _colorModeManager.CurrentMode.ToString();
        _colorModeManager.OnModeChanged.Join(CreateHandler<ColorMode>(OnModeChanged));
        ThemesInitialized = true;
        // The bars of a window of other proportions belong to the ground.
        RegisterForColorChange(static ground => Renderer.Surround = ground, ColorPlacement.BasicBackground);
    }

    public OrvaneEventSource OnSubscribersThemeChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnDarkModeStateChanged { get; set; } = new();

    [LogEvent("Themes", "ThemeChanged", ["oldThemeName", "newThemeName"])]
    public OrvaneEventSource<string, string> OnThemeAnalytics { get; set; } = new();

    public bool ThemesInitialized { get; }

    public bool IsDarkMode => _colorModeManager.CurrentMode == ColorMode.Dark;

    public bool IsInitialized() => ThemesInitialized;

    public void ForceMode(ColorMode colorMode) => _colorModeManager.ForceMode(colorMode);

    public Color GetColorByColorPlacement(ColorPlacement colorPlacement) => _valueProvider.GetColor(colorPlacement);

    public Color GetColorByColorPlacement(ColorPlacement colorPlacement, ColorMode colorMode) => _valueProvider.GetColor(colorPlacement, colorMode);

    public float GetFloatByPlacement(FloatType floatType) => _valueProvider.GetFloat(floatType);

    public float GetFloatByPlacement(FloatType floatType, ColorMode colorMode) => _valueProvider.GetFloat(floatType, colorMode);

    public Sprite? GetSpriteBySpriteType(SpriteType spriteType) => _valueProvider.GetSprite(spriteType);

    public void RegisterForColorChange(Action<Color> callback, ColorPlacement colorPlacement) => _subscriptionManager.Colors.Register(callback, colorPlacement);

    public void RemoveFromColorChange(Action<Color> callback) => _subscriptionManager.Colors.RemoveCallback(callback);

    public void RegisterForFloatChange(Action<float> callback, FloatType floatType) => _subscriptionManager.Floats.Register(callback, floatType);

    public void RemoveFromFloatChange(Action<float> callback) => _subscriptionManager.Floats.RemoveCallback(callback);

    public void RegisterForSpriteChange(Action<Sprite?> callback, SpriteType spriteType) => _subscriptionManager.Sprites.Register(callback, spriteType);

    public void RemoveFromSpriteChange(Action<Sprite?> callback) => _subscriptionManager.Sprites.RemoveCallback(callback);

    public void SetThemeConfig(ThemeConfig themeConfig)
    {
        var light = Read(themeConfig.LightThemeConfig);
        var dark = Read(themeConfig.DarkThemeConfig);
        _presetProvider.ApplyCustomPresets(light, dark);
        NotifySubscribersAndLog(isCustom: true);

        ThemePreset Read(ThemeValueConfig config) => new(config.Colors, config.Sprites, config.Floats, themeConfig.ContentName);
    }

    public void ResetThemeConfig()
    {
        _presetProvider.ResetToDefaults();
        NotifySubscribersAndLog(isCustom: false);
    }

    protected override void OnDispose()
    {
        Assets.Unload(_themesDB);
        Assets.Unload(_localLightThemePresetDefinition);
        Assets.Unload(_localDarkThemePresetDefinition);
        base.OnDispose();
    }

    private void OnModeChanged(ColorMode mode)
    {
        _presetProvider.UpdateForCurrentMode();
        _subscriptionManager.NotifyAllSubscribers();
        OnDarkModeStateChanged.Invoke(IsDarkMode);
        LogThemeChange(mode.ToString());
    }

    private void NotifySubscribersAndLog(bool isCustom)
    {
        _subscriptionManager.NotifyAllSubscribers();
        OnSubscribersThemeChanged.Invoke();
        LogThemeChange((isCustom ? CustomPrefix : "") + _colorModeManager.CurrentMode);
    }

    private void LogThemeChange(string newThemeName)
    {
        if (newThemeName == _previousThemeName) return;

        OnThemeAnalytics.Invoke(_previousThemeName, newThemeName);
        _previousThemeName = newThemeName;
    }
}
