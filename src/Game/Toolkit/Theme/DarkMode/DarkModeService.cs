namespace Orvane.Toolkit;

/// <summary>Tells whether the system prefers light or dark.</summary>
public interface IDarkModeService
{
    OrvaneEventSource<ColorMode> OnSystemModeChanged { get; set; }

    ColorMode GetSystemColorMode();
}

/// <summary>Where one kind of system tells its mode.</summary>
public interface INativeDarkMode : IDisposable
{
    OrvaneEventSource<ColorMode> OnModeChanged { get; set; }

    void Initialize(bool areDebugLogsEnabled);
    ColorMode GetColorMode();
}

/// <inheritdoc cref="IDarkModeService"/>
[AutoRegister]
public sealed class DarkModeService : OrvaneObject, IDarkModeService
{
    [Inject] private readonly DarkModeConfiguration _config;
    [AutoDispose] private readonly INativeDarkMode _nativeImpl;

    public DarkModeService()
    {
        _nativeImpl = _config.ImplementationType switch
        {
            DarkModeImplementationType.Dummy => new DarkModeDummy(),
            DarkModeImplementationType.Android => new DarkModeAndroid(),
            DarkModeImplementationType.IOS => new DarkModeIOS(),
            _ => new NoDarkMode(),
        };
        _nativeImpl.Initialize(areDebugLogsEnabled: true);
        _nativeImpl.OnModeChanged.Join(CreateHandler<ColorMode>(OnNativeModeChanged));
    }

    public OrvaneEventSource<ColorMode> OnSystemModeChanged { get; set; } = new();

    public ColorMode GetSystemColorMode() => _nativeImpl.GetColorMode();

    private void OnNativeModeChanged(ColorMode mode)
    {
        // The game follows from here on, and must not come back to the old choice at its next start.
        ChosenColorMode.Value = null;
        OnSystemModeChanged.Invoke(mode);
    }
}
