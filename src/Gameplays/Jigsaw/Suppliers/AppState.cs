namespace Orvane.Gameplays.Jigsaw;

public interface IGameplayState
{
    OrvaneEventSource OnBeginGameplay { get; set; }
    OrvaneEventSource OnExitGameplay { get; set; }
    string CurrentPlayedArtID { get; }
}

public interface IGlobalAppState
{
    OrvaneEventSource OnPause { get; set; }
}

public interface IAppState : IGameplayState, IGlobalAppState;

/// <summary>Tells when play begins and ends, and when the application goes to the background.</summary>
public sealed class AppState : OrvaneObject, IAppState
{
    private readonly SceneAppStateProvider relay = new Node(nameof(AppState)).Add<SceneAppStateProvider>();

    public AppState(string artID)
    {
        CurrentPlayedArtID = artID;
        relay.Paused += CreateHandler(OnPause);
    }

    public OrvaneEventSource OnBeginGameplay { get; set; } = new();
    public OrvaneEventSource OnExitGameplay { get; set; } = new();
    public OrvaneEventSource OnPause { get; set; } = new();
    public string CurrentPlayedArtID { get; }

    public void BeginGameplay() => OnBeginGameplay.Invoke();

    public void ExitGameplay() => OnExitGameplay.Invoke();

    protected override void OnDispose()
    {
        EngineObject.Destroy(relay.Node);
        base.OnDispose();
    }
}

public sealed class SceneAppStateProvider : Behaviour
{
    public OrvaneEventSource Paused { get; set; } = new();

    protected override void OnPause(bool isPaused)
    {
        if (isPaused) Paused.Invoke();
    }
}
