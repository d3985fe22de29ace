namespace Orvane.Services;

/// <summary>Tells analytics that the application has started.</summary>
public sealed class AppStartUseCase
{
    public void Log() => Other.AppStart.LogEvent();
}
