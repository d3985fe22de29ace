using Orvane.Engine;

namespace Orvane.Services;

public interface IRestartApplication : IDisposable
{
    void Restart();
}

/// <summary>Starts the application anew, or quits it where that cannot be done.</summary>
[AutoRegisterUseCase]
public class RestartApplication : OrvaneUseCase, IRestartApplication
{
    private const float LongestRestart = 5;

    private readonly ApplicationRestartRequestConfig _config;

    public RestartApplication() => _config = GetConfig<ApplicationRestartRequestConfig>();

    public void Restart()
    {
        if (!_config.IsRestartAvailable)
        {
            OVL.Info("Quiting application....");
            SystemActions.Quit();
            return;
        }

        OVL.Info("Restarting application....");
        try
        {
            SystemActions.Restart();
        }
        catch (Exception failure)
        {
            OVL.Fatal("Could not restart application. " + failure.Message);
            SystemActions.Quit();
        }

        Async.RunAfterTime(() =>
        {
            OVL.Fatal("Restart was not successful in 5s. Quitting application.");
            SystemActions.Quit();
        }, LongestRestart);
    }
}
