using Orvane.UI;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Coloring.Tests;

namespace Orvane.Benchmarks;

/// <summary>The menu with 300 collections and everything but a graphics card.</summary>
public class MenuBenchmarks
{
    private OpenedMenu menu = null!;
    private ScrollView list = null!;
    private int frame;

    [GlobalSetup]
    public void Open()
    {
        menu = new OpenedMenu(collections: 300, pictures: 10);
        list = Node.FindComponents<TileList>()[0].Scroll;
    }

    [GlobalCleanup]
    public void Close() => menu.Dispose();

    /// <summary>As fast as a finger moves it: pictures come and go at both ends.</summary>
    [Benchmark, Bound("1.5 ms")]
    public void Scroll()
    {
        list.ContentY += frame++ / 600 % 2 == 0 ? 30 : -30;
        menu.Frame();
    }
}
