using BenchmarkDotNet.Attributes;
using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Gameplays.Coloring.Tests;

namespace Orvane.Benchmarks;

/// <summary>The scene around a picture with the dummy gameplay in it, and everything but a graphics card.</summary>
public class ArtSceneBenchmarks
{
    private OpenedMenu menu = null!;

    private static bool IsArtOpen => Orl.Get<ICurrentOpenedArtProvider>()!.IsArtOpened();

    [GlobalSetup]
    public void Start()
    {
        GameplayScenes.StandIn = SceneNames.ArtSceneDummyGameplay;
        menu = new OpenedMenu();
    }

    [GlobalSetup(Target = nameof(Frame))]
    public void StartInArt()
    {
        Start();
        Open();
        menu.Program.Host.Seconds(2);
    }

    [GlobalCleanup]
    public void Close()
    {
        GameplayScenes.StandIn = null;
        menu.Dispose();
    }

    [IterationCleanup(Target = nameof(Open))]
    public void Leave()
    {
        Node.FindComponents<StackedBackButton>()[0].OnButton();
        menu.Program.Host.Until(() => !IsArtOpen && OpenedMenu.IsUncovered, "The menu");
    }

    /// <summary>The frames of the fades are in it, but they take no real time.</summary>
    [Benchmark, Bound("100 ms")]
    public void Open()
    {
        Orl.Get<IPlayableItemOpen>()!.OpenPlayableItem(Orl.Get<IUserState>()!.PlayableContent.AllItems.First());
        menu.Program.Host.Until(() => IsArtOpen && OpenedMenu.IsUncovered, "The picture");
    }

    /// <summary>The whole frame, with the services and the dummy's own buttons.</summary>
    [Benchmark, Bound("0.2 ms")]
    public void Frame() => menu.Frame();
}
