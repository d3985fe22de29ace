using Orvane.Services;

namespace Orvane.Toolkit;

public sealed class DarkModeIOS : OrvaneObject, INativeDarkMode
{
    [AutoDispose] private DarkMode_Bridge_iOS? bridge;

    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        bridge = new DarkMode_Bridge_iOS();
        bridge.Initialize(areDebugLogsEnabled);
        bridge.OnModeChanged.Add(style => OnModeChanged.Invoke(GetParsedColorMode(style)));
    }

    public ColorMode GetColorMode() => GetParsedColorMode(bridge!.GetCurrentStyle());

    public ColorMode GetParsedColorMode(string style)
    {
        if (!Enum.TryParse<ColorMode>(style, out var mode)) OVL.Error($"DarkModeIOS. ParseColorMode. Unexpected mode: {style}");
        return mode == ColorMode.Dark ? ColorMode.Dark : ColorMode.Light;
    }
}
