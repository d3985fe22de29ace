using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>
/// The values of the theme in force. Who registers is called at once, and again whenever the theme changes; to leave, give
/// an equal callback (the same method of the same object). Callbacks must not register or leave while they are called.
/// </summary>
public interface IThemesManager : IThemeColorProvider, IThemeFloatProvider, IThemeSpriteProvider, IThemeConfiguration, IThemeEventSubscriber;

/// <inheritdoc cref="IThemesManager"/>
public interface IThemeColorProvider
{
    Color GetColorByColorPlacement(ColorPlacement colorPlacement);
    Color GetColorByColorPlacement(ColorPlacement colorPlacement, ColorMode colorMode);
    void RegisterForColorChange(Action<Color> callback, ColorPlacement colorPlacement);
    void RemoveFromColorChange(Action<Color> callback);
}

/// <inheritdoc cref="IThemesManager"/>
public interface IThemeFloatProvider
{
    float GetFloatByPlacement(FloatType floatType);
    float GetFloatByPlacement(FloatType floatType, ColorMode colorMode);
    void RegisterForFloatChange(Action<float> callback, FloatType floatType);
    void RemoveFromFloatChange(Action<float> callback);
}

/// <inheritdoc cref="IThemesManager"/>
public interface IThemeSpriteProvider
{
    /// <summary>None when the theme has no such sprite.</summary>
    Sprite? GetSpriteBySpriteType(SpriteType spriteType);

    void RegisterForSpriteChange(Action<Sprite?> callback, SpriteType spriteType);
    void RemoveFromSpriteChange(Action<Sprite?> callback);
}

public interface IThemeConfiguration
{
    bool IsInitialized();

    /// <summary>Back to the application's own themes.</summary>
    void ResetThemeConfig();

    /// <summary>Lays an event's themes over the application's own; those of an earlier event go.</summary>
    /// <exception cref="Exception">The configuration cannot be read; then nothing changes.</exception>
    void SetThemeConfig(ThemeConfig themeConfig);

    bool IsDarkMode { get; }

    /// <summary>Chooses light or dark until the system's own mode changes.</summary>
    void ForceMode(ColorMode colorMode);
}

public interface IThemeEventSubscriber
{
    /// <summary>An event's themes came or went.</summary>
    OrvaneEventSource OnSubscribersThemeChanged { get; set; }

    /// <summary>Light changed to dark (true) or back.</summary>
    OrvaneEventSource<bool> OnDarkModeStateChanged { get; set; }
}
