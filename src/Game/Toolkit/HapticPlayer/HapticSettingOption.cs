/*
 * Connects the settings switch to the haptic player, which keeps the state; the config only
 * decides whether the switch is shown.
 */
namespace Orvane.Toolkit;

/// <summary>The switch for haptics in the settings.</summary>
public interface IHapticsSettingOption : IDisposable
{
    bool ShouldShowOption();
    void SetHapticState(bool enabled);
    bool GetState();
}

/// <inheritdoc cref="IHapticsSettingOption"/>
[AutoRegisterUseCase]
public sealed class HapticSettingOption : OrvaneUseCase, IHapticsSettingOption
{
    [Inject] private readonly HapticsConfig config;
    [Inject] private readonly IHapticPlayer hapticPlayer = null!;

    [LogEvent("Settings", "Change", "Haptics", ["state"])]
    public OrvaneEventSource<bool> OnHapticsSettingsChange { get; set; } = new();

    public bool ShouldShowOption() => config.IsEnabled;

    public void SetHapticState(bool enabled)
    {
        // Raised before the player is switched, so a listener that runs at once and asks GetState
        // still gets the old value.
        OnHapticsSettingsChange.Invoke(enabled);
        if (enabled) hapticPlayer.Enable();
        else hapticPlayer.Disable();
    }

    public bool GetState() => hapticPlayer.AreHapticsEnabled();
}
