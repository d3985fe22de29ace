namespace Orvane.Engine.Tests.Hosts;

public class RunningCopyTests
{
    [Fact]
    public void Links_that_come_all_at_once_arrive_all()
    {
        var folder = Directory.CreateTempSubdirectory("orvane-copy-");
        try
        {
            using var copy = RunningCopy.Start(folder.FullName, link: null);
            var links = Enumerable.Range(0, 40).Select(number => $"pelmora://{number}").ToList();
            Parallel.ForEach(links, link => Assert.Null(RunningCopy.Start(folder.FullName, link)));

            Assert.True(SpinWait.SpinUntil(() => copy!.Arrived.Count == links.Count, TimeSpan.FromSeconds(20)), $"{copy!.Arrived.Count} arrived");
            Assert.Equal(links.Order(), copy.Arrived.Order());
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
