/*
 * Tells Android's colour mode in two ways: GetColorMode asks the bridge directly, and
 * OnModeChanged passes on each configuration change that the bridge announces. Initialize has to
 * come before GetColorMode, as it makes the bridge that disposal lets go again.
 */
using Orvane.Framework.NativePlugins;

namespace Orvane.Framework.Theme;

public sealed class DarkModeAndroid : OrvaneObject, INativeDarkMode
{
    private DarkMode_Bridge_Android? _bridge;
    private bool _disposed;

    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        _bridge = new DarkMode_Bridge_Android(areDebugLogsEnabled);
        _bridge.OnConfigurationChanged.Add(OnConfigurationChanged);
    }

    public ColorMode GetColorMode() => _bridge!.isDarkMode() ? ColorMode.Dark : ColorMode.Light;

    protected override void OnDispose()
    {
        if (!_disposed)
        {
            _disposed = true;
            _bridge?.OnConfigurationChanged.Remove(OnConfigurationChanged);
            _bridge?.Dispose();
            _bridge = null;
        }

        base.OnDispose();
    }

    /// <summary>
    /// Text that is no boolean counts as light: "TRUE" gives dark, "1" gives light.
    /// </summary>
    private void OnConfigurationChanged(string isDarkMode) =>
        OnModeChanged.Invoke(bool.TryParse(isDarkMode, out var isDark) && isDark ? ColorMode.Dark : ColorMode.Light);
}
