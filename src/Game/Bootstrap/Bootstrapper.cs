namespace Orvane.Bootstrap;

/// <summary>Starts the application. It stands in the first scene, and nothing of the application exists before it.</summary>
public class Bootstrapper : OrvaneSceneObject
{
    public ApplicationRunner ApplicationRunner { get; private set; } = null!;

    // The wake of the base class ties into the application, which is only made here; the same goes for the end.
    protected override void OnWake()
    {
        ApplicationRunner = new ApplicationRunner();
        ApplicationRunner.Prepare();
        Async.Run(() => ApplicationRunner.Run(areActivitiesEnable: true));
    }

    protected override void OnDestroyed() { }
}
