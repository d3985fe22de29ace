using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Drawing;

public class DrawnImageTests
{
    /// <summary>The drawing library frees what the collector finds unused, and the collector comes at any moment.</summary>
    [Fact]
    public void Drawings_are_made_while_the_collector_is_at_work()
    {
        var shapes = string.Concat(Enumerable.Range(0, 300).Select(static i =>
            $"""<path d="M{i} 0L40 {i}C5 5 6 6 7 7Z" fill="url(#g)" stroke="#{i:000}" stroke-dasharray="2 3"/>"""));
        var file = $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><defs><linearGradient id="g"><stop offset="0" stop-color="#fff"/>
            <stop offset="1" stop-color="#000"/></linearGradient></defs><g opacity="0.5">{shapes}</g></svg>
            """;
        var isDone = false;
        var collector = Task.Run(() =>
        {
            while (!Volatile.Read(ref isDone))
            {
                GC.Collect(0);
                GC.WaitForPendingFinalizers();
            }
        });
        var pictures = new byte[60][];
        Parallel.For(0, pictures.Length, new ParallelOptions { MaxDegreeOfParallelism = 4 }, i => pictures[i] = DrawnImage.FromSvg(file).Texture.Pixels.ToArray());
        Volatile.Write(ref isDone, true);
        collector.Wait(TestContext.Current.CancellationToken);

        Assert.All(pictures, picture => Assert.Equal(pictures[0], picture));
    }
}
