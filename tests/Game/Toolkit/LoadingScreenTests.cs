using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Toolkit;

public class LoadingScreenTests
{
    [Fact]
    public void A_routine_hide_does_not_uncover_what_was_shown_with_high_priority()
    {
        using var world = new InterfaceWorld();
        var screen = Orl.Get<ILoadingScreenManager>()!;
        var hidden = 0;
        screen.OnHideAnimationFinished.Join(new EventsHandler().Create(() => hidden++));
        var loaded = 0;
        screen.ShowInstant(() => loaded++, [VisualElement.Picture], LoadingScreenPriority.High);
        screen.HideWithAnimation(false, LoadingScreenPriority.Default);
        world.Host.Seconds(1);
        Assert.Equal((1, true, 0), (loaded, screen.IsActive, hidden));

        // A show that comes while the screen fades out keeps it.
        screen.HideWithAnimation(false, LoadingScreenPriority.High);
        world.Host.Frames(8);
        screen.ShowWithAnimation(() => loaded++, [VisualElement.Picture], LoadingScreenPriority.Default);
        world.Host.Seconds(1);
        Assert.Equal((2, true, 0), (loaded, screen.IsActive, hidden));

        screen.HideWithAnimation(false, LoadingScreenPriority.Default);
        world.Host.Seconds(1);
        Assert.Equal((false, 1), (screen.IsActive, hidden));
    }

    [Fact]
    public void Nothing_is_loaded_any_more_when_the_session_ends_while_the_screen_comes()
    {
        using var world = new InterfaceWorld();
        var screen = Orl.Get<ILoadingScreenManager>()!;
        screen.HideWithAnimation(false, LoadingScreenPriority.Default);
        world.Host.Seconds(1);
        var loaded = 0;
        screen.ShowWithAnimation(() => loaded++, [VisualElement.Picture], LoadingScreenPriority.Default);
        world.Host.Frames(3);
        world.Host.Run(world.Game.Services.StopAll([LifetimeScope.Session]));
        Assert.Equal(0, loaded);
    }

    [Fact]
    public void Who_has_the_dark_theme_is_not_told_to_try_it()
    {
        using var world = new InterfaceWorld();
        Orl.Get<IThemesManager>()!.ForceMode(ColorMode.Dark);
        var screen = Orl.Get<ILoadingScreenManager>()!;
        screen.ShowRegularLoadingScreen();
        screen.ShowInstant(null, [VisualElement.Tooltip], LoadingScreenPriority.High);
        var label = Node.FindByName("Hint")!.Get<LocalisedLabel>()!;
        HashSet<string> hints = [];
        for (var time = 0; time < 200; time++)
        {
            label.Node.Parent!.SetActive(false);
            label.Node.Parent.SetActive(true);
            hints.Add(label.Term);
        }

        Assert.Contains("Tooltips/breath", hints);
        Assert.DoesNotContain("Tooltips/dark", hints);
    }

    [Fact]
    public void The_start_runs_up_to_a_hundred_before_the_screen_goes()
    {
        using var world = new InterfaceWorld();
        var screen = Orl.Get<ILoadingScreenManager>()!;
        var text = Node.FindByName("Initializing")!.Get<Text>()!;
        screen.UpdateInitializationPercentage(85);
        List<string> shown = [];
        screen.HideWithAnimation(true, LoadingScreenPriority.Default);
        for (var frame = 0; frame < 3; frame++)
        {
            shown.Add(text.Content.Split("<b>")[1]);
            world.Host.Frame();
        }

        Assert.Equal(["90</b>%", "95</b>%", "100</b>%"], shown);
        Assert.True(screen.IsActive);
    }

    [Fact]
    public void The_processing_screen_stays_until_its_last_source_is_done()
    {
        using var world = new InterfaceWorld();
        using var processing = new ProcessingScreenManager();
        processing.OnDisplay("Share", false);
        processing.OnDisplay("Ads", false);
        processing.OnHide("Share");
        processing.OnHide("Nobody");
        Assert.True(processing.IsDisplayed());
        processing.OnHide("Ads");
        world.Host.Seconds(1);
        Assert.Equal((false, 0), (processing.IsDisplayed(), InterfaceWorld.Holders));

        // Never longer than half a minute after the last request, and then it can come again.
        for (var round = 0; round < 2; round++)
        {
            processing.OnDisplay("Share", false);
            world.Host.Seconds(29);
            Assert.True(processing.IsDisplayed());
            world.Host.Seconds(2);
            Assert.Equal((false, 0), (processing.IsDisplayed(), InterfaceWorld.Holders));
        }
    }

    [Fact]
    public void Toasts_follow_one_another_and_let_touches_through()
    {
        using var world = new InterfaceWorld();
        Scenes.Active = Scenes.Make("Menu");
        var toasts = Orl.Get<ITransientNotificationService>()!;
        toasts.Enqueue("one", NotificationPosition.Bottom);
        toasts.Enqueue("two", NotificationPosition.Top);
        world.Host.Seconds(0.5);
        var root = Node.FindByName("ToastView")!.Get<Document>()!.Root!;
        var container = root.Find("toast-container")!;
        Assert.Equal(("one", 1f, true), (root.Find("toast-label")!.Text, container.Style.Opacity, root.HasClass("toast-root--bottom")));
        Assert.False(HitTest.IsOverInterface(new System.Numerics.Vector2(540, 290)));

        // They outlive the scene in which they began.
        Scenes.Unload("Menu");
        world.Host.Seconds(3);
        Assert.NotNull(Node.FindByName("ToastView"));
        Assert.Equal(("two", true), (root.Find("toast-label")!.Text, root.HasClass("toast-root--top")));
        world.Host.Seconds(4);
        Assert.Equal(0f, container.Style.Opacity);
    }

    [Fact]
    public void A_toast_of_many_words_stays_until_slow_readers_have_read_it()
    {
        using var world = new InterfaceWorld();
        Orl.Get<ITransientNotificationService>()!.Enqueue("Your progress cannot be saved. Is the disk full?", NotificationPosition.Bottom);
        world.Host.Seconds(5);
        var container = Node.FindByName("ToastView")!.Get<Document>()!.Root!.Find("toast-container")!;
        Assert.Equal(1f, container.Style.Opacity);
        world.Host.Seconds(1);
        Assert.Equal(0f, container.Style.Opacity);
    }
}
