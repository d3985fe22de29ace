/*
 * Sets the render scale by what the player is doing, and while painting also by how the device
 * copes. Each of the three public methods enters a mode through Enter, which restarts the strain
 * watch, loads the level's values if needed and applies the mode's scale. In painting mode,
 * performance reports then move the scale one step down or up, depending on what the strain watch
 * says. Each step starts a cooldown, during which reports are ignored.
 */
namespace Orvane.Gameplays.GridPainting;

public interface IRenderScaleManipulator
{
    /// <summary>For painting: fewer pixels while the device struggles.</summary>
    void EnableGameplayValues();

    void DisableGameplayValues();

    void EnableZoomOutValues();
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class RenderScaleManipulator : OrvaneObject, IRenderScaleManipulator
{
    private const float DISABLE_TEMPERATURE_THRESHOLD = 44;
    private const float ENABLE_TEMPERATURE_THRESHOLD = 42;
    private const double COOLDOWN_FOR_SWITCHES = 30000;

    // Long enough for the glow to be given up first: with fewer pixels the symbols are hard to read.
    private const double PatienceSeconds = 30;

    [Inject] private readonly IPerformanceReporter _performanceReporter = null!;
    [Inject] private readonly IHardwareQualityChange _hardwareQualityChange = null!;
    private readonly StrainWatch strain = new(PatienceSeconds, DISABLE_TEMPERATURE_THRESHOLD, ENABLE_TEMPERATURE_THRESHOLD, COOLDOWN_FOR_SWITCHES);
    private IDiamondQualityLevelValues _qualityLevelValues = null!;
    private Mode mode;

    private enum Mode { Off, Painting, ZoomedOut }

    /// <summary>
    /// Reports arrive in each mode, but outside painting the scale stays as Enter has set it.
    /// </summary>
    public RenderScaleManipulator() => _performanceReporter.OnTemperatureAndFpsChecked += CreateHandler<float, float>((temperature, fps) =>
    {
        if (mode == Mode.Painting && !strain.WasSwitchedLately) AdaptiveRenderScaleManipulation(temperature, fps);
    });

    public void EnableGameplayValues()
    {
        // Judges the device at once instead of waiting for the next report, but only on a real
        // change of mode.
        if (Enter(Mode.Painting, static level => level.RenderScaleDefaultValue))
            AdaptiveRenderScaleManipulation(_performanceReporter.Temperature, _performanceReporter.FPS);
    }

    public void DisableGameplayValues() => Enter(Mode.Off, static _ => 1);

    public void EnableZoomOutValues() => Enter(Mode.ZoomedOut, static level => level.RenderScaleMaxValue);

    private bool Enter(Mode next, Func<IDiamondQualityLevelValues, float> scale)
    {
        // Entering the current mode again changes nothing, so repeated calls neither restart the
        // strain watch nor undo a lowered scale.
        if (mode == next) return false;
        mode = next;
        strain.StartAnew();
        if (next != Mode.Off)
        {
            using var info = CreateUseCase<IDiamondQualityLevelInfo>();
            _qualityLevelValues = info.GetQualityLevelValues();
        }
        _hardwareQualityChange.SetRenderScale(scale(_qualityLevelValues));
        return true;
    }

    private void AdaptiveRenderScaleManipulation(float temperature, float fps)
    {
        // Null means that there is no verdict, so the scale stays and no cooldown begins.
        if (strain.IsStrained(temperature, fps) is not { } isStrained) return;
        if (isStrained) DowngradeRenderScale(_hardwareQualityChange.CurrentRenderScale, _qualityLevelValues);
        else UpgradeRenderScale(_hardwareQualityChange.CurrentRenderScale, _qualityLevelValues);
        strain.SetupCooldown();
    }

    private void DowngradeRenderScale(float current, IDiamondQualityLevelValues level)
    {
        // Goes down one step at a time. With scales of 0.75, 1 and 1.2, a current 1.2 drops to 1
        // and the next step to 0.75. If default and maximum are both 1, the comparison with the
        // default makes 1 drop straight to 0.75.
        var isAboveUsual = current >= level.RenderScaleMaxValue && !MathMethods.Approximately(current, level.RenderScaleDefaultValue);
        _hardwareQualityChange.SetRenderScale(isAboveUsual ? level.RenderScaleDefaultValue : level.RenderScaleMinValue);
    }

    /// <summary>
    /// The way back with the same scales: 0.75 rises to 1, and 1 rises to 1.2.
    /// </summary>
    private void UpgradeRenderScale(float current, IDiamondQualityLevelValues level) =>
        _hardwareQualityChange.SetRenderScale(current < level.RenderScaleDefaultValue ? level.RenderScaleDefaultValue : level.RenderScaleMaxValue);
}
