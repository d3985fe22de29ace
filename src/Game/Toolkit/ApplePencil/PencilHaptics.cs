/*
 * Passes haptic calls on to ApplePencilControllerNative, holding back playback when the player's
 * haptics are off.
 */
namespace Orvane.Toolkit;

/// <summary>Ticks in the stylus itself.</summary>
public interface IPencilHaptics
{
    bool AreEnabled { get; }
    void PlayHapticFeedback();
    void EnableHapticFeedback();
    void DisableHapticFeedback();
}

/// <inheritdoc cref="IPencilHaptics"/>
public sealed class PencilHaptics(ApplePencilControllerNative native) : OrvaneObject, IPencilHaptics
{
    [Inject] private readonly IHapticPlayer _hapticPlayer = null!;
    private readonly ApplePencilControllerNative _native = native;

    public bool AreEnabled => _native.AreHapticsEnabled;

    public void PlayHapticFeedback()
    {
        // Checks the general haptics setting; the native object then applies its own conditions,
        // so both must allow the tick.
        if (!_hapticPlayer.AreHapticsEnabled()) return;

        OVL.Info("PlayHapticFeedback called");
        _native.PlayHapticFeedback();
    }

    public void EnableHapticFeedback() => _native.EnableHapticFeedback();

    public void DisableHapticFeedback() => _native.DisableHapticFeedback();
}
