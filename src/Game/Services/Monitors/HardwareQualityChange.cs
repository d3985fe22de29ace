/*
 * Has the quality level chosen at startup and lets other code change the render scale afterwards.
 * The constructor creates the selection use case and runs it; level and scale are then read
 * straight from the engine's Quality, so no copy here can fall behind.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Services.Monitors;

/// <summary>Chooses the level of quality that suits the device; each gameplay has its own.</summary>
public interface IQualitySettingsSelection : IDisposable
{
    void SelectQuality();
}

public interface IHardwareQualityChange
{
    int SelectedQualityLevel { get; }
    float CurrentRenderScale { get; }

    /// <summary>From 0.1 to 2; what lies beyond becomes the nearest of these.</summary>
    void SetRenderScale(float target);
}

[AutoRegister(AutoStart.Enable)]
public class HardwareQualityChange : OrvaneObject, IHardwareQualityChange
{
    private const float LowestScale = 0.1f;
    private const float HighestScale = 2;

    [AutoDispose] private readonly IQualitySettingsSelection _qualitySettings;

    public HardwareQualityChange()
    {
        _qualitySettings = CreateUseCase<IQualitySettingsSelection>();
        // Runs once for each instance; nothing in this class repeats the choice later.
        _qualitySettings.SelectQuality();
    }

    public int SelectedQualityLevel => Quality.Level;
    public float CurrentRenderScale => Quality.RenderScale;

    public void SetRenderScale(float target)
    {
        var scale = Math.Clamp(target, LowestScale, HighestScale);
        // Clamp returns a target within the range unchanged, so exact comparison works: 1.5 passes
        // silently, 3 becomes 2 with a warning.
        if (scale != target) OVL.Warning($"Render scale {target} is not from {LowestScale} to {HighestScale}; it becomes {scale}.");
        Quality.RenderScale = scale;
    }
}
