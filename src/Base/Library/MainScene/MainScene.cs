namespace Orvane.Library;

public interface IMainScene
{
    /// <summary>The menu is there, the first time as after each reload.</summary>
    OrvaneEventSource OnFullyLoaded { get; set; }
}

public class MainScene : IMainScene
{
    public OrvaneEventSource OnFullyLoaded { get; set; } = new();
}

[AutoRegister]
public class MainSceneService : OrvaneService<MainScene>
{
    public override Type[] Interfaces { get; } = [typeof(IMainScene)];

    protected override void OnStart() => Service = new MainScene();
}
