using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Game.Tests.Toolkit;

public class PopupTests
{
    [Fact]
    public void A_popup_opens_in_a_third_of_a_second_and_closes_with_its_answer()
    {
        using var world = new InterfaceWorld();
        var closed = 0;
        world.Popups.DisplayPopupOnDemand(PopupType.InfoPopup, null, () => closed++);
        var sheet = Node.FindByName("Sheet")!;
        Assert.Equal(0, sheet.Get<Group>()!.Alpha);

        world.Host.Seconds(0.35);
        Assert.Equal((1f, 1f, true), (sheet.Get<Group>()!.Alpha, sheet.LocalScale.X, sheet.Get<Group>()!.IsInteractable));
        Assert.Equal([PopupType.InfoPopup], world.Popups.GetActivePopups());

        // The key still reaches it when the scene behind it has gone.
        Orl.Get<IBackButtonController>()!.ClearAllRegistered();
        Input.ReportKey(Key.Escape);
        world.Host.Seconds(0.2);
        Assert.Equal((1, 0, false), (closed, InterfaceWorld.Holders, world.Popups.IsAnyPopupActive()));
    }

    [Theory]
    [InlineData(PopupType.ExitPopup, true)]
    [InlineData(PopupType.ArtProgressResetPopup, false)] // what loses something wants to be aimed at
    public void Enter_presses_the_one_coloured_button_of_the_popup_in_front(PopupType type, bool closes)
    {
        using var world = new InterfaceWorld();
        world.Popups.DisplayPopupOnDemand(PopupType.NoConnectionPopup, null, null);
        world.Popups.DisplayPopupOnDemand(type, null, null);
        world.Host.Seconds(0.5);
        Input.ReportKey(Key.Enter);
        world.Host.Seconds(0.5);
        Assert.Equal(closes ? [PopupType.NoConnectionPopup] : [PopupType.NoConnectionPopup, type], world.Popups.GetActivePopups());
    }

    [Fact]
    public void A_popup_that_cannot_be_shown_leaves_nothing_on_the_screen_and_nobody_waiting()
    {
        using var world = new InterfaceWorld(canvas => canvas);
        var closed = 0;
        Assert.Null(world.Popups.SpawnOnDemand<UIPopup>(PopupType.PreEventPopup, () => closed++));
        Assert.Null(world.Host.Run(world.Popups.SpawnOnDemandAsync(PopupType.None)));
        Assert.Null(Orl.Get<IViewPopupProvider>()!.GetPopupSync<IDisposable>());

        // This one has no pages to show.
        Files.Write(Path.Combine(PersistentData.MadeAssets!, "Prefabs/Popups/PreEventPopup.xml"), """<Node id="popup"><UIApplePencilSettingsPopup holder="#popup" /></Node>""");
        Assert.Null(world.Popups.SpawnOnDemand<UIPopup>(PopupType.PreEventPopup, () => closed++));
        Assert.Equal((2, 0), (closed, InterfaceWorld.Holders));
        Assert.Equal(4, world.Errors.Count());
    }

    [Fact]
    public void An_open_popup_is_given_again_and_tells_all_who_asked_for_it()
    {
        using var world = new InterfaceWorld();
        var closed = "";
        var popup = world.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, () => closed += "a")!;
        Assert.Same(popup, world.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, () => closed += "b"));
        world.Host.Seconds(0.4);

        // One on its way out makes room at once.
        popup.ClosePopup();
        popup.ClosePopup();
        Assert.NotSame(popup, world.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, null));
        Assert.Equal("ab", closed);
        world.Host.Seconds(0.5);
        Assert.Equal(1, InterfaceWorld.Holders);
    }

    [Fact]
    public void Of_dialogs_above_each_other_only_the_newest_shows()
    {
        using var world = new InterfaceWorld();
        var older = world.Popups.SpawnOnDemand<UIPopup>(PopupType.SocialGroupInvitePopup, null)!;
        world.Host.Seconds(0.4);
        var newer = world.Popups.SpawnOnDemand<UIPopup>(PopupType.InfoPopup, null)!;
        world.Host.Seconds(0.4);
        Assert.Equal((0f, 1f), (AlphaOf(older), AlphaOf(newer)));

        newer.ClosePopup();
        world.Host.Seconds(0.4);
        Assert.Equal(1, AlphaOf(older));

        static float AlphaOf(UIPopup popup) => popup.Node.Get<Group>()!.Alpha;
    }

    [Fact]
    public void The_screen_is_out_of_focus_until_the_last_popup_has_gone()
    {
        using var world = new InterfaceWorld();
        var first = world.Popups.SpawnOnDemand<UIPopup>(PopupType.InfoPopup, null)!;
        var ground = Node.FindByName("BlurredBackground")!;
        world.Host.Seconds(0.4);
        var second = world.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, null)!;
        first.ClosePopup();
        world.Host.Seconds(0.4);
        Assert.Equal((true, 1f), (ground.IsActive, ground.Get<Group>()!.Alpha));

        second.ClosePopup();
        world.Host.Seconds(0.4);
        Assert.False(ground.IsActive);
    }

    [Fact]
    public void The_canvas_lies_where_the_latest_open_popup_wants_it()
    {
        using var world = new InterfaceWorld();
        var first = world.Popups.SpawnOnDemand<UIPopup>(PopupType.InfoPopup, null)!;
        var canvas = HitTest.CanvasOf(first.Node)!;
        canvas.Order = CanvasOrder.Header;
        var order = canvas.Node.Get<PopupCanvasOrder>()!;
        var second = world.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, null)!;
        order.Want(second, CanvasOrder.PopupsBelowHeader);

        first.ClosePopup();
        Assert.Equal(CanvasOrder.PopupsBelowHeader, canvas.Order);
        second.ClosePopup();
        Assert.Equal(CanvasOrder.Popups, canvas.Order);
    }

    [Fact]
    public void One_of_the_popups_of_a_moment_is_shown_and_the_others_are_told()
    {
        // The lower bucket holds two, the upper one another: it goes first.
        using var world = new InterfaceWorld(canvas => canvas.Replace("\"RateMePopup\"", "\"InfoPopup\"")
            .Replace("<PopupMomentElement popupType=\"RateMeReminderPopup\" />", "<PopupMomentElement popupType=\"ExitPopup\" /><PopupMomentElement popupType=\"NoConnectionPopup\" probability=\"0\" />"));
        List<string> heard = [];
        world.Popups.OnPopupInMomentSpawned.Join(new EventsHandler().Create<PopupMomentType, PopupType>((moment, type) => heard.Add($"{moment} {type}")));
        Ask(PopupType.ExitPopup);
        Ask(PopupType.InfoPopup);
        Assert.Empty(heard);
        world.Host.Frame();
        Assert.Equal(["OnArtFinished InfoPopup", "InfoPopup shown", "ExitPopup not"], heard);

        heard.Clear();
        world.Host.Frames(10);
        Ask(PopupType.NoConnectionPopup);
        Ask(PopupType.ExitPopup);
        world.Host.Frames(2);
        Assert.Equal(["OnArtFinished ExitPopup", "ExitPopup shown", "NoConnectionPopup not"], heard);

        // While something is open, coming back to the application asks for nothing more.
        world.Popups.TryDisplayPopupInMoment(PopupType.InfoPopup, PopupMomentType.OnAppFocus, null, () => heard.Add("never"), null);
        world.Host.Frames(3);
        Assert.Empty(world.Errors);
        Assert.DoesNotContain("never", heard);

        void Ask(PopupType type) => world.Popups.TryDisplayPopupInMoment(
            type, PopupMomentType.OnArtFinished, _ => heard.Add($"{type} shown"), () => heard.Add($"{type} not"), null);
    }

    [Fact]
    public void A_popup_that_waits_for_the_loading_screen_goes_behind_it()
    {
        using var world = new InterfaceWorld();
        var screen = Orl.Get<ILoadingScreenManager>()!;
        screen.ShowRegularLoadingScreen();
        screen.HideWithAnimation(false, LoadingScreenPriority.High);
        world.Host.Seconds(1);

        var closed = 0;
        var popup = world.Popups.SpawnOnDemand<UIPopup>(PopupType.InfoPopup, () => closed++)!;
        popup.SetWaitForFaderToClose(true);
        world.Host.Seconds(0.4);
        popup.ClosePopup();
        world.Host.Seconds(1);
        Assert.Equal((1, 1), (closed, InterfaceWorld.Holders));

        screen.ShowWithAnimation(null, [VisualElement.Picture], LoadingScreenPriority.Default);
        world.Host.Seconds(0.4);
        Assert.Equal((1, 0), (closed, InterfaceWorld.Holders));
    }

    [Fact]
    public void Who_waits_for_an_answer_gets_one_however_the_popup_closes()
    {
        using var world = new InterfaceWorld();
        using var info = new InfoPopup();
        var shown = info.Show("Too late", "This coupon has been used before.");
        world.Host.Seconds(0.4);
        Assert.False(shown.IsCompleted);

        Node.FindByName("BackButton")!.Get<Button>()!.Click();
        world.Host.Seconds(0.3);
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Equal(0, InterfaceWorld.Holders);
    }

    [Fact]
    public void The_pointing_hand_goes_with_its_owner()
    {
        using var world = new InterfaceWorld();
        var pointer = Orl.Get<IControllersProvider>()!.Create<IHandPointer>();
        pointer.Show();
        pointer.MoveHandLoop(Vector3.Zero, new Vector3(100, 0, 0), duration: 1, hoverDuration: 1);
        world.Host.Seconds(0.5);
        Assert.Equal(29.3f, Node.FindByName("Hand")!.Position.X, 2f);

        pointer.Dispose();
        world.Host.Seconds(0.3);
        Assert.Equal(0, InterfaceWorld.Holders);
    }
}
