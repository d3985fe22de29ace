using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The mode that its owner shows: the system's, or one that was forced until the system's changes.</summary>
public interface IColorModeManager : IDisposable
{
    OrvaneEventSource<ColorMode> OnModeChanged { get; set; }
    ColorMode CurrentMode { get; }
    void ForceMode(ColorMode mode);
}

/// <inheritdoc cref="IColorModeManager"/>
[AutoRegisterUseCase]
public sealed class AppColorModeManager : OrvaneUseCase, IColorModeManager
{
    [Inject] private readonly IDarkModeService _darkModeService = null!;

    public AppColorModeManager()
    {
        CurrentMode = (Device.AreColorsGiven ? null : ChosenColorMode.Value) ?? _darkModeService.GetSystemColorMode();
        _darkModeService.OnSystemModeChanged.Join(CreateHandler<ColorMode>(ForceMode));
    }

    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public ColorMode CurrentMode { get; private set; }

    public void ForceMode(ColorMode mode)
    {
        if (mode == CurrentMode) return;

        CurrentMode = mode;
        OnModeChanged.Invoke(mode);
    }
}

/// <summary>What the player has chosen in the settings against the system's mode; none while the game follows the system.</summary>
public static class ChosenColorMode
{
    private const string Key = "ChosenColorMode";

    public static ColorMode? Value
    {
        get => Enum.TryParse<ColorMode>(Preferences.GetChoice(Key), out var mode) ? mode : null;
        set => Preferences.SetChoice(Key, $"{value}");
    }
}
