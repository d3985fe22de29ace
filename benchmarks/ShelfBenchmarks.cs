using Orvane.UI;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Coloring.Tests;

namespace Orvane.Benchmarks;

/// <summary>The shelf with 480 pictures and everything but a graphics card.</summary>
public class ShelfBenchmarks
{
    private OpenedShelf shelf = null!;
    private ScrollView list = null!;
    private int frame;

    [GlobalSetup]
    public void Open()
    {
        shelf = new OpenedShelf(collections: 60, pictures: 8);
        list = Node.FindComponents<Shelf>()[0].Get<ScrollView>()!;
    }

    [GlobalCleanup]
    public void Close() => shelf.Dispose();

    /// <summary>As fast as a finger moves it: pictures come and go at both ends.</summary>
    [Benchmark, Bound("3.0 ms")]
    public void Scroll()
    {
        list.ContentY += frame++ / 600 % 2 == 0 ? 30 : -30;
        shelf.Frame();
    }
}
