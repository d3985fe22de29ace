/*
 * Plays haptic ticks through a strategy that either ticks or does nothing, so Play needs no check
 * of its own. The player's choice is kept in a preference, and Enable and Disable change it
 * together with the strategy.
 */
namespace Orvane.Toolkit;

public enum HapticMomentType
{
    NormalProgress = 0,
}

/// <summary>Short ticks that the player feels, if the player wants them.</summary>
public interface IHapticPlayer
{
    void Play(HapticMomentType hapticType);

    /// <summary>The player's choice.</summary>
    bool AreHapticsEnabled();

    void Enable();
    void Disable();
}

/// <inheritdoc cref="IHapticPlayer"/>
[AutoRegister]
public sealed class HapticPlayerService : OrvaneObject, IHapticPlayer
{
    [Inject] private readonly HapticsConfig _config;
    private readonly PrefsValue<bool> _lastSelectedState = new("LastHapticSelectedState", true, false, true);
    private IHapticsStrategy _strategy;

    /// <summary>
    /// Config and stored choice must both allow ticks here. AreHapticsEnabled gives the choice
    /// alone, so it can be true while Play is silent.
    /// </summary>
    public HapticPlayerService() => _strategy = _config.IsEnabled && _lastSelectedState.Value ? new EnableHapticStrategy() : new DisableHapticStrategy();

    public void Play(HapticMomentType hapticType) => _strategy.Play(hapticType);

    public bool AreHapticsEnabled() => _lastSelectedState.Value;

    public void Enable() => (_lastSelectedState.Value, _strategy) = (true, new EnableHapticStrategy());

    public void Disable() => (_lastSelectedState.Value, _strategy) = (false, new DisableHapticStrategy());
}
