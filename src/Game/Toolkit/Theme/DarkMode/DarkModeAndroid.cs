using Orvane.Services;

namespace Orvane.Toolkit;

public sealed class DarkModeAndroid : OrvaneObject, INativeDarkMode
{
    [AutoDispose] private DarkMode_Bridge_Android? _bridge;

    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        _bridge = new DarkMode_Bridge_Android(areDebugLogsEnabled);
        _bridge.OnConfigurationChanged.Add(OnConfigurationChanged);
    }

    public ColorMode GetColorMode() => _bridge!.isDarkMode() ? ColorMode.Dark : ColorMode.Light;

    private void OnConfigurationChanged(string isDarkMode) =>
        OnModeChanged.Invoke(bool.TryParse(isDarkMode, out var isDark) && isDark ? ColorMode.Dark : ColorMode.Light);
}
