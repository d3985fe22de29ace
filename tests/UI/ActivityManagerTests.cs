using Orvane.Engine;

namespace Orvane.UI.Tests;

public class ActivityManagerTests
{
    // A capital loads that activity, a small letter unloads it; X cannot be made.
    [Theory]
    [InlineData("ABA", "A.Create A.Start A.Pause B.Create A.Stop B.Start B.Pause B.Stop A.Restart")]
    [InlineData("AA", "A.Create A.Start A.Restart")]
    [InlineData("AXA", "A.Create A.Start A.Pause A.Pause A.Resume")]
    [InlineData("AaAA", "A.Create A.Start A.Stop A.Destroy A.Create A.Start A.Restart")]
    [InlineData("AXaA", "A.Create A.Start A.Pause A.Stop A.Destroy A.Create A.Start")]
    [InlineData("b", "")]
    public void Activities_are_told_when_they_come_and_go(string steps, string calls)
    {
        using var host = new HeadlessHost();
        var spawner = new Spawner();
        using var manager = new ActivityManager<char>(spawner);

        foreach (var step in steps)
        {
            if (char.IsLower(step)) manager.Unload(char.ToUpperInvariant(step));
            else Assert.Equal(step == 'X', manager.Load(step).Exception is not null);
        }

        Assert.Equal(calls, string.Join(' ', spawner.Calls));
    }

    private sealed class Spawner : IActivitySpawner<char>
    {
        public List<string> Calls { get; } = [];

        public Task<IActivity> Spawn(char activity) =>
            activity == 'X' ? throw new InvalidOperationException() : Task.FromResult<IActivity>(new Recorded(call => Calls.Add($"{activity}.{call}")));
    }

    private sealed class Recorded(Action<string> record) : IActivity, IActivityController
    {
        public IActivityController ActivityController => this;

        public void Create() => record("Create");
        public void Start() => record("Start");
        public void Resume() => record("Resume");
        public void Restart() => record("Restart");
        public void Pause() => record("Pause");
        public void Stop() => record("Stop");
        public void Destroy() => record("Destroy");
        public void SetIntent(Intent? intent) { }
        public void Dispose() { }
    }
}
