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
    [Inject] private readonly IPerformanceReporter _performanceReporter = null!;
    [Inject] private readonly IHardwareQualityChange _hardwareQualityChange = null!;
    private readonly StrainWatch strain = new(tooHot: 44, cooldown: 30);
    private readonly DiamondQualityLevel _qualityLevelValues = DiamondQualityLevelDefinition.GetQualityLevelValues();
    private Mode mode;

    private enum Mode { Off, Painting, ZoomedOut }

    public RenderScaleManipulator() => _performanceReporter.OnTemperatureAndFpsChecked += CreateHandler<float, float>((temperature, fps) =>
    {
        if (mode == Mode.Painting && !strain.WasSwitchedLately) AdaptiveRenderScaleManipulation(temperature, fps);
    });

    public void EnableGameplayValues()
    {
        if (Enter(Mode.Painting, _qualityLevelValues.RenderScaleDefaultValue))
            AdaptiveRenderScaleManipulation(_performanceReporter.Temperature, _performanceReporter.FPS);
    }

    public void DisableGameplayValues() => Enter(Mode.Off, 1);

    public void EnableZoomOutValues() => Enter(Mode.ZoomedOut, _qualityLevelValues.RenderScaleMaxValue);

    private bool Enter(Mode next, float scale)
    {
        if (mode == next) return false;
        mode = next;
        _hardwareQualityChange.SetRenderScale(scale);
        return true;
    }

    private void AdaptiveRenderScaleManipulation(float temperature, float fps)
    {
        if (strain.IsStrained(temperature, fps) is not { } isStrained) return;
        var (current, usual) = (_hardwareQualityChange.CurrentRenderScale, _qualityLevelValues.RenderScaleDefaultValue);
        var (least, most) = (_qualityLevelValues.RenderScaleMinValue, _qualityLevelValues.RenderScaleMaxValue);
        var lower = current >= most && !MathMethods.Approximately(current, usual) ? usual : least;
        _hardwareQualityChange.SetRenderScale(isStrained ? lower : current < usual ? usual : most);
        strain.SetupCooldown();
    }
}
