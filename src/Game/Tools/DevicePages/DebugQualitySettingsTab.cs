using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The page of the hardware, and of how well it draws.</summary>
public sealed class DebugQualitySettingsTab : OrvaneSceneObject
{
    private const int QualityLevels = 3;

    [Field] private Text _temperatureText = null!;
    [Field] private Text _ramText = null!;
    [Field] private Text _ramGPUText = null!;
    [Field] private Text _selectedQualityLevel = null!;
    [Field] private Text _fpsTrack = null!;
    [Field] private Text _cpuModel = null!;
    [Field] private Text _gpuModel = null!;
    [Field] private Text _screenRatio = null!;
    [Field] private Text _maxTexture = null!;
    [Field] private Text _currentRenderScale = null!;
    [Field] private Button _changeQualityButton = null!;
    [Field] private Button _changeRenderScaleButton = null!;
    [Inject] private readonly IHardwareQualityChange _hardwareQualityChange = null!;
    [Inject] private readonly IPerformanceReporter _performanceReporter = null!;

    [AutoDispose] private IHardwareInfo? _hardwareInfo;
    [AutoDispose] private IFpsTracker? _fpsTracker;

    public void ChangeQuality()
    {
        var next = (_hardwareQualityChange.SelectedQualityLevel + 1) % QualityLevels;
        OVL.Info($"QualityLevel - Setting Debug Quality Level to {next}");
        Quality.Level = next;
    }

    public void ChangeRenderScale()
    {
        var next = _hardwareQualityChange.CurrentRenderScale + 0.25f;
        _hardwareQualityChange.SetRenderScale(next > 1 ? 0.5f : next);
    }

    protected override void OnStart()
    {
        _hardwareInfo = UsingObjectScope(CreateUseCase<IHardwareInfo>);
        _ramText.Content = $"{_hardwareInfo.SystemMemorySize} MB";
        _ramGPUText.Content = $"{_hardwareInfo.SystemGraphicMemorySize} MB";
        _cpuModel.Content = _hardwareInfo.ProcessorType;
        _gpuModel.Content = _hardwareInfo.GraphicDeviceName;
        _screenRatio.Content = $"{_hardwareInfo.ScreenWidth}x{_hardwareInfo.ScreenHeight}";
        _maxTexture.Content = $"{_hardwareInfo.MaxTextureSize}";
        _fpsTracker = UsingObjectScope(CreateUseCase<IFpsTracker>);
        _changeQualityButton.Clicked.AddListener(ChangeQuality);
        _changeRenderScaleButton.Clicked.AddListener(ChangeRenderScale);
    }

    protected override void OnUpdate()
    {
        _temperatureText.Content = _performanceReporter.Temperature.ToString("F1", CultureInfo.InvariantCulture) + "°C";
        _selectedQualityLevel.Content = $"{_hardwareQualityChange.SelectedQualityLevel}";
        _fpsTrack.Content = _fpsTracker!.SmoothStepFps.ToString("F1", CultureInfo.InvariantCulture);
        _currentRenderScale.Content = _hardwareQualityChange.CurrentRenderScale.ToString("F2", CultureInfo.InvariantCulture);
    }
}
