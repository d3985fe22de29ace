namespace Orvane.Bootstrap;

/// <summary>Starts the application. It stands in the first scene, and nothing of the application exists before it.</summary>
public class Bootstrapper : OrvaneSceneObject
{
    public ApplicationRunner ApplicationRunner { get; private set; } = null!;

    /// <summary>Ends when the first scene has been asked for, or fails with what kept the application from starting.</summary>
    public Task Starting { get; private set; } = Task.CompletedTask;

    // The wake of the base class ties into the application, which is only made here; the same goes for the end.
    protected override void OnWake() => Starting = Start();

    protected override void OnDestroyed() { }

    private async Task Start()
    {
        ApplicationRunner = new ApplicationRunner();
        ApplicationRunner.Prepare();
        await ApplicationRunner.Run(areActivitiesEnable: true);
    }
}
