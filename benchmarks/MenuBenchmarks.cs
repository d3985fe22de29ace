using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Coloring.Tests;
using Orvane.UI;

namespace Orvane.Benchmarks;

/// <summary>
/// The menu with 300 collections and 3,000 arts, 500 of them finished, and everything but a graphics card. The table gives
/// means of many frames; each case also prints its slowest single frames, which are what a player feels.
/// </summary>
public class MenuBenchmarks
{
    private const float FlingSpeed = 6000;

    private readonly List<double> frames = new(1_000_000);
    private readonly RestingFrames resting = new();
    private OpenedMenu menu = null!;
    private long memoryAtStart;
    private int direction = 1;
    private int turn;
    private ScrollView list = null!;

    /// <summary>While a picture is fetched that the next frames need: the clock here would run ahead of its download, and find no connection.</summary>
    private bool waitsForAnswers;

    private static ITabsManager Tabs => Orl.Get<ITabsManager>()!;
    private static List<IUnlockableContentCollection> Collections => [.. Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections];

    [GlobalSetup]
    public void Open() => Open(300);

    [GlobalSetup(Target = nameof(LoadWithTwelve))]
    public void OpenSmall() => Open(12);

    [GlobalSetup(Target = nameof(FlingLibrary))]
    public void OpenLibrary()
    {
        Open(300);
        DownloadPictures();
    }

    [GlobalSetup(Target = nameof(FlingStudio))]
    public void OpenStudio()
    {
        Open(300);
        Tabs.OpenTab(TabType.Vezoder, null, TransitionReason.TabButtonClicked);
        menu.Program.Host.Seconds(1);
        Node.FindComponents<VezoderTabView>()[0].ChangeActiveSubTab(VezoderTabType.Finished, TransitionReason.ChangedTab);
        FindList();
        DownloadPictures();
    }

    [IterationSetup(Target = nameof(BackFromPicture))]
    public void OpenPicture()
    {
        waitsForAnswers = true;
        // Only the first time: the menu comes back with the collection open.
        if (Node.FindComponents<UIArtTile>().Count == 0) Node.FindComponents<ICollectionOpener>()[0].OpenCategory(Collections[^1]);
        menu.Program.Host.Seconds(1);
        var tile = Node.FindComponents<UIArtTile>()[0];
        for (var tap = 0; tap < 2; tap++)
        {
            menu.Program.Tap(new(tile.Position.X, tile.Position.Y));
            menu.Program.Host.Seconds(0.5);
        }

        menu.Program.Host.Until(() => Scenes.IsLoaded("ArtSceneColoring") && OpenedMenu.IsUncovered, "The picture");
        waitsForAnswers = false;
    }

    [GlobalCleanup]
    public void Close()
    {
        // The first ones run code that is not optimised yet.
        var warm = frames.Skip(frames.Count / 2).Order().ToList();
        var grown = (GC.GetTotalMemory(forceFullCollection: true) - memoryAtStart) / 1_000_000;
        Console.WriteLine($"// Single frames: 95 % {warm[warm.Count * 95 / 100]:0.00} ms, the slowest {warm[^1]:0.0} ms. Memory grew by {grown} MB (100 allowed).");
        resting.Tell();
        menu.Dispose();
    }

    [Benchmark, Bound("0 B in 90 % of the frames")]
    public void Rest()
    {
        resting.Begin();
        Frame();
        resting.End();
    }

    [Benchmark, Bound("1.5 ms; one frame 8 ms")]
    public void FlingLibrary() => Fling();

    [Benchmark, Bound("1.5 ms; one frame 8 ms")]
    public void FlingStudio() => Fling();

    [Benchmark, Bound("one frame 30 ms")]
    public void ChangeTab() => Frame(() => Tabs.OpenTab(turn++ % 2 == 0 ? TabType.Vezoder : TabType.Collections, null, TransitionReason.TabButtonClicked));

    [Benchmark, Bound("one frame 30 ms")]
    public void OpenAndCloseCollection()
    {
        var opener = list.GetInParents<ICollectionOpener>()!;
        Frame(() => opener.OpenCategory(Collections[0]));
        for (var i = 0; i < 30; i++) Frame();
        Frame(opener.CloseCategory);
        for (var i = 0; i < 30; i++) Frame();
    }

    /// <summary>With all collections in the list, and in each frame as long as the player pulls at the window.</summary>
    [Benchmark, Bound("16 ms")]
    public void ChangeWindow() => Frame(static () => Screen.Fit(Screen.IsWide ? DeviceProfile.Phone : DeviceProfile.Tablet));

    [Benchmark, Bound("250 ms")]
    public void Load()
    {
        Orl.Get<IMainSceneReloader>()!.RequestReload(allowReloadEvenIfPopupOpened: true);
        while (list != null) Frame();
        while (!OpenedMenu.IsUncovered || Node.FindByName("CollectionsTab") is null) Frame();
        FindList();
    }

    /// <summary>With the work of the fades' frames, but not their waiting.</summary>
    [Benchmark, Bound("300 ms")]
    public void BackFromPicture()
    {
        Frame(Node.FindComponents<StackedBackButton>()[0].OnButton);
        while (!OpenedMenu.IsUncovered || !Scenes.IsLoaded("MainScene")) Frame();
    }

    [Benchmark, Bound("at least two thirds of Load")]
    public void LoadWithTwelve() => Load();

    private void Open(int collections)
    {
        menu = new OpenedMenu(collections, pictures: 10).Unlocked();
        foreach (var art in Collections.SelectMany(collection => collection.Items).Take(collections * 10 / 6))
            Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 1);
        for (var i = 0; i < 300; i++) menu.Frame();
        // A frame must not wait for the backend's answers, as it does not in the window.
        menu.Program.Host.Network.Answer("http://127.0.0.1", request => waitsForAnswers ? RealNetwork.Send(request) : Task.Run(() => RealNetwork.Send(request)));
        FindList();
        memoryAtStart = GC.GetTotalMemory(forceFullCollection: true);
    }

    // The server draws each picture when it is first asked for it, within the frame.
    private void DownloadPictures()
    {
        while (direction > 0) Fling();
        frames.Clear();
    }

    private void FindList() => list = Node.FindComponents<UIScrollRectDisabledEngineInput>()[0];

    private void Fling()
    {
        direction = list.VerticalPosition >= 1 ? 1 : list.VerticalPosition <= 0 ? -1 : direction;
        list.Velocity = new(0, direction * FlingSpeed);
        Frame();
    }

    private void Frame(Action? first = null)
    {
        var start = Stopwatch.GetTimestamp();
        first?.Invoke();
        menu.Frame();
        frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
