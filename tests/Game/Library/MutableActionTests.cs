namespace Orvane.Game.Tests.Library;

public class MutableActionTests
{
    [Fact]
    public void Adding_changes_the_action_in_place_and_links_other_actions()
    {
        List<string> calls = [];
        var action = new MutableAction<string>();
        var linked = new MutableAction<string>();
        var same = action;
        action += linked;
        linked.Add(text => calls.Add($"linked {text}"));
        Assert.Same(same, action);
        action.Invoke("1");
        action -= linked;
        action.Invoke("2");
        Assert.Equal(["linked 1"], calls);
    }

    [Fact]
    public void Callbacks_may_come_and_go_during_a_call()
    {
        List<string> calls = [];
        var action = new MutableAction();
        action.Add(Once);
        action.Add(() => calls.Add("always"));
        action.Invoke();
        action.Invoke();
        Assert.Equal(["once", "always", "always", "new"], calls);

        void Once()
        {
            calls.Add("once");
            action.Remove(Once);
            action.Add(() => calls.Add("new"));
        }
    }
}
