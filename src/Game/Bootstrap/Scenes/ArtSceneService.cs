namespace Orvane.Bootstrap;

public interface IArtScene
{
    /// <summary>The gameplay of an art is ready.</summary>
    OrvaneEventSource OnInitialized { get; set; }
}

public class ArtScene : IArtScene
{
    public OrvaneEventSource OnInitialized { get; set; } = new();
}

[AutoRegister]
public class ArtSceneService : OrvaneService<ArtScene>
{
    public override Type[] Interfaces { get; } = [typeof(IArtScene)];

    protected override void OnStart() => Service = new ArtScene();
}
