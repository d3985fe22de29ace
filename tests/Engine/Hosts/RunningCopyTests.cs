namespace Orvane.Engine.Tests.Hosts;

public sealed class RunningCopyTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("orvane-copy-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task Links_that_come_all_at_once_arrive_all()
    {
        using var copy = RunningCopy.Start(folder.FullName, link: null)!;
        var links = Enumerable.Range(0, 40).Select(number => $"pelmora://{number}").ToList();
        var starts = Task.Run(() => Parallel.ForEach(links, link => Assert.Null(RunningCopy.Start(folder.FullName, link))), TestContext.Current.CancellationToken);
        List<string> taken = [];
        while (!starts.IsCompleted)
        {
            while (copy.TryTake(out var link)) taken.Add(link);
            await Task.Yield();
        }

        await starts;
        Assert.Equal(links.Order(), taken.Order());
    }

    [Fact]
    public async Task A_copy_is_there_when_its_application_has_started()
    {
        using var copy = RunningCopy.Start(folder.FullName, link: null)!;
        List<string> taken = [];
        var call = Task.Run(() => SpinWait.SpinUntil(() => RunningCopy.IsThere(folder.FullName, hasEnded: () => true)), TestContext.Current.CancellationToken);
        await Take(Task.Run(() => RunningCopy.Start(folder.FullName, "pelmora://1"), TestContext.Current.CancellationToken));
        // By then the question would have come, too.
        await Take(Task.Delay(1000, TestContext.Current.CancellationToken));
        Assert.Equal(["pelmora://1"], taken);
        // A later start need not wait for that: a picture that is opened straight away never tells it.
        var isOpen = Task.Run(() => RunningCopy.IsOpen(folder.FullName), TestContext.Current.CancellationToken);
        await Take(isOpen);
        Assert.True(await isOpen);

        copy.TellStarted();
        await Take(call);

        async Task Take(Task until)
        {
            for (; !until.IsCompleted; await Task.Yield())
                while (copy.TryTake(out var link)) taken.Add(link);
        }
    }

    [Fact]
    public void Nobody_waits_for_a_program_that_has_ended_in_its_start()
    {
        var looks = 0;
        Assert.False(RunningCopy.IsThere(folder.FullName, hasEnded: () => ++looks == 2));
        Assert.Equal(2, looks);
    }

    [Fact]
    public async Task A_start_while_the_program_ends_runs_itself()
    {
        var first = RunningCopy.Start(folder.FullName, link: null)!;
        var later = Task.Run(() => RunningCopy.Start(folder.FullName, "pelmora://1"), TestContext.Current.CancellationToken);
        first.TakeNoMore();
        Assert.False(first.TryTake(out _));
        Assert.False(later.IsCompleted);
        first.Dispose();

        using var second = await later;
        Assert.NotNull(second);
    }
}
