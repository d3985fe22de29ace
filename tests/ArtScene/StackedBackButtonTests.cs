using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene.Tests;

public sealed class StackedBackButtonTests : IDisposable
{
    private readonly InterfaceWorld world = new();
    private readonly List<string> done = [];
    private readonly StackedBackButton back;

    public StackedBackButtonTests()
    {
        back = TestGame.Spawn("""
            <Node id="back" size="96,96"><Group alpha="0" /><StackedBackButton backButtonCanvasGroup="#back" statsRT="#back" /></Node>
            """).Get<StackedBackButton>()!;
        back.Initialize(nativeBackEnabled: true);
        ShowLoadingScreen(false);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Presses_undo_the_latest_step_first_and_the_button_goes_with_the_last()
    {
        var removed = Note("removed");
        back.AddAction(Note("first"));
        back.AddAction(removed);
        back.AddAction(Note("second"));
        back.RemoveAction(removed);
        back.AddTransparentAction(Note("a"));
        back.AddTransparentAction(Note("b"));

        back.OnButton();
        world.Host.Seconds(1);
        Assert.Equal(1, back.Get<Group>()!.Alpha);
        back.OnButton();
        world.Host.Seconds(1);

        Assert.Equal(["b", "a", "second", "first"], done);
        Assert.Equal((0, false), (back.Get<Group>()!.Alpha, back.Get<Group>()!.IsInteractable));
    }

    [Fact]
    public void The_key_that_closes_a_popup_does_nothing_else()
    {
        back.AddAction(Note("left"));
        world.Popups.DisplayPopupOnDemand(PopupType.ExitPopup, null, null);
        world.Host.Seconds(1);

        PressEscape();
        Assert.Equal((0, 0), (InterfaceWorld.Holders, done.Count));
        PressEscape();
        Assert.Equal(["left"], done);
    }

    [Fact]
    public void While_something_loads_the_key_leaves_nothing()
    {
        back.AddAction(Note("left"));
        ShowLoadingScreen(true);
        PressEscape();
        Assert.Empty(done);

        ShowLoadingScreen(false);
        PressEscape();
        Assert.Equal(["left"], done);
    }

    [Fact]
    public void From_near_the_first_press_leads_out_and_a_second_on_the_way_leaves()
    {
        using var requests = new BackButtonRegistrationRequestsProvider();
        using var link = new GameplayBackButtonRequestProvider();
        link.ConnectRegistrationRequest(back, requests);
        var way = new TaskCompletionSource();
        using var zoomOut = new ZoomOutOnBack(requests, () =>
        {
            done.Add("out");
            return (way = new TaskCompletionSource()).Task;
        });
        back.AddAction(Note("left"));

        zoomOut.Follow(isNear: true);
        back.OnButton();
        way.SetResult(); // Stopped half-way: the board is still near.
        world.Host.Frame();
        back.OnButton();
        zoomOut.Follow(isNear: true);
        back.OnButton();

        Assert.Equal(["out", "out", "left"], done);
    }

    private Action Note(string what) => () => done.Add(what);

    private void ShowLoadingScreen(bool isShown)
    {
        var screen = Orl.Get<ILoadingScreenManager>()!;
        if (isShown) screen.ShowInstant(null, [VisualElement.Picture], LoadingScreenPriority.Default);
        else screen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.Default);
        world.Host.Seconds(1);
    }

    private void PressEscape()
    {
        Input.ReportKey(Key.Escape);
        world.Host.Seconds(1);
    }
}
