using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests.Bootstrap;

public class SessionActionTests
{
    [Fact]
    public void Actions_run_by_priority_and_changes_count_from_the_next_call_on()
    {
        using var game = new TestGame();
        var actions = new PrioritizedAction();
        List<string> calls = [];
        void Late() => calls.Add("late");
        actions.Add(Late, 60);
        actions.Add(() => calls.Add("first"), 50);
        actions.Add(RemoveAndAdd, 50);
        actions.Invoke();
        Assert.Equal(["first", "second", "late"], calls);
        Assert.Equal(
            [
                "PrioritizedAction. Remove.  Remove. You removed a different action from a list while invoking",
                "PrioritizedAction. Add. You added the action to a list while invoking",
            ],
            TestGame.Logged(LogSeverity.Error));

        calls.Clear();
        actions.Remove(RemoveAndAdd);
        actions.Invoke();
        Assert.Equal(["new", "first"], calls);

        void RemoveAndAdd()
        {
            calls.Add("second");
            actions.Remove(Late);
            actions.Add(() => calls.Add("new"), 10);
        }
    }

    [Fact]
    public void A_failing_action_does_not_leave_the_list_in_use()
    {
        using var game = new TestGame();
        var actions = new PrioritizedAction<bool>();
        actions.Add(_ => throw new InvalidOperationException("broken"), 1);
        Assert.Throws<InvalidOperationException>(() => actions.Invoke(true));
        actions.Add(_ => { }, 1);
        Assert.Empty(TestGame.Logged(LogSeverity.Error));
    }

    [Theory]
    [InlineData(29, false, 1)]
    [InlineData(30, true, 2)]
    public void Half_an_hour_away_begins_a_new_session(int minutes, bool isNewSession, int number)
    {
        using var game = new TestGame();
        Orl.AddInterface<IDateProvider>(new OrvaneDate(new OrvaneDateServiceConfig()));
        Orl.AddInterface<IApplicationEvents>(new Node().Add<ApplicationEvents>());
        Orl.AddSpecificClass(new SessionActions());
        List<string> calls = [];
        SessionActions.Instance!.OnAppStart.Add(isNew => calls.Add($"start {isNew}"), 1);
        SessionActions.Instance.OnAppMaximized.Add(isNew => calls.Add($"back {isNew}"), 1);
        SessionActions.Instance.OnAppMinimized.Add(() => calls.Add("away"), 1);

        var manager = new Node().Add<SessionManager>();
        game.Host.Loop.NotifyPause(true);
        manager.Initialize();
        game.Host.Loop.NotifyPause(true);
        game.Host.UtcNow += TimeSpan.FromMinutes(minutes);
        game.Host.Loop.NotifyPause(false);
        Assert.Equal(["start False", "away", $"back {isNewSession}"], calls);
        Assert.Equal(number, manager.GetCurrentSessionNumber());
    }
}
