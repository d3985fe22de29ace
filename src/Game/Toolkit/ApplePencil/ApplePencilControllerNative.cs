using System.Globalization;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>
/// What a stylus plug-in tells, as the texts in which it does so. They come from the engine's pen and touches, and are
/// empty where the configuration has the stylus switched off.
/// </summary>
public sealed class ApplePencilControllerNative : OrvaneObject
{
    private const int HoverPhase = 2;

    [Inject] private readonly ApplePencilConfig _config;

    public bool AreHapticsEnabled { get; }

    /// <summary>"x,y|x,y" from the upper left, while two fingers touch.</summary>
    public string GetRawTouchPositions() => _config.ArePencilHoverAndHapticViewEnabled && Input.Touches is [{ IsOver: false } first, { IsOver: false } second]
        ? string.Create(CultureInfo.InvariantCulture, $"{first.Position.X},{Screen.Height - first.Position.Y}|{second.Position.X},{Screen.Height - second.Position.Y}")
        : "";

    /// <summary>Six fields: the place in points of two pixels, roll, altitude, distance and phase.</summary>
    public string GetHoverRawData() => _config.ArePencilHoverAndHapticViewEnabled && Input.Pen is { IsHovering: true } pen
        ? string.Create(CultureInfo.InvariantCulture, $"{pen.Position.X / 2},{(Screen.Height - pen.Position.Y) / 2},{pen.Azimuth},{pen.Altitude},0.5,{HoverPhase}")
        : "";

    public void PlayHapticFeedback()
    {
        OVL.Info("PlayHapticFeedback called");
        if (!_config.ArePencilHoverAndHapticViewEnabled || !AreHapticsEnabled) return;

        OVL.Info("PlayHapticFeedback run");
        SystemActions.Tick();
    }

    public void EnableHapticFeedback() => OVL.Info("Enable haptic feedback called");

    public void DisableHapticFeedback() => OVL.Info("Disable haptic feedback called");
}
