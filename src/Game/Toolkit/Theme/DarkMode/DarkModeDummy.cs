using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>For the editor: the key M changes the mode.</summary>
public sealed class DarkModeDummy : OrvaneObject, INativeDarkMode
{
    private ColorMode _currentMode = ColorMode.Light;

    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) => Async.Run(ListenToKey);

    public ColorMode GetColorMode() => _currentMode;

    private Task ListenToKey() => Async.EachFrame(() =>
    {
        if (!Input.WentDown(Key.M)) return;

        _currentMode = _currentMode == ColorMode.Light ? ColorMode.Dark : ColorMode.Light;
        OnModeChanged.Invoke(_currentMode);
        Log.Plain($"[Editor] DarkMode toggled to: {_currentMode}");
    });
}

/// <summary>For systems that tell nothing: always light.</summary>
public sealed class NoDarkMode : INativeDarkMode
{
    public OrvaneEventSource<ColorMode> OnModeChanged { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) { }

    public ColorMode GetColorMode() => ColorMode.Light;

    public void Dispose() { }
}
