namespace Orvane.Bootstrap;

/// <summary>Starts and stops the whole application: the foundations, and on them the scopes with their services.</summary>
public sealed class ApplicationRunner
{
    private Foundations _foundations = null!;

    /// <summary>The one that has been run and not stopped, whoever has made it.</summary>
    public static ApplicationRunner? Running { get; private set; }

    /// <summary>There from the beginning of <see cref="Run"/> on.</summary>
    public ApplicationScope ApplicationScope { get; private set; } = null!;

    public void Prepare()
    {
        _foundations = new Foundations();
        _foundations.Start();
    }

    /// <summary>Ends when the first scene has been asked for.</summary>
    /// <param name="areActivitiesEnable">Whether there are scenes, or only services.</param>
    public Task Run(bool areActivitiesEnable)
    {
        Running = this;
        ApplicationScope = new ApplicationScope(_foundations, areActivitiesEnable);
        return ApplicationScope.Start();
    }

    public async Task Stop()
    {
        Running = null;
        await ApplicationScope.Stop();
        StopFoundations();
    }

    public void StopFoundations() => _foundations.Stop();

    /// <summary>For tools that look at what a build registers: nothing is started.</summary>
    public void RegisterAutoDependencies()
    {
        Prepare();
        ApplicationScope = new ApplicationScope(_foundations, areActivitiesEnable: true);
        ApplicationScope.RegisterAutoDependencies();
    }
}
