using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social.Tests;

public class SocialViewsTests
{
    [Fact]
    public void A_run_is_not_interrupted_unless_asked_and_a_loop_ends_only_when_it_is_stopped()
    {
        using var world = new ProfileWorld();
        var view = Assets.Need<Template>("Social/SocialSkeletonAnimation").Instantiate<SocialSkeletonAnimationView>();
        var gift = Assets.Need<SkeletonData>("Social/gv_gift");
        view.Setup(gift, isBigSize: true);

        var first = view.RunAnim();
        Assert.True(view.RunAnim("open").IsCompleted);
        Assert.Contains("Animation already running, skipping", TestGame.Logged(LogSeverity.Error));
        world.Host.Run(view.RunAnim("open", returnToDefaultPose: false, allowOverrideRunningAnim: true));
        Assert.False(first.IsCompleted);

        var loop = view.RunAnimInLoop();
        world.Host.Seconds(10);
        Assert.False(loop.WasTriggered);
        view.ChangeAnimation(gift);
        Assert.True(loop.WasTriggered);

        view.Dispose();
        Assert.True(first.IsCompleted);
    }

    [Theory]
    [InlineData("ab", "Hazel", true)]
    [InlineData("Zoë", "Hazel", true)]
    [InlineData("ab ", "Hazel", true)]
    [InlineData("", "Hazel", false)]
    [InlineData("Old Tom", "Old Tom", false)]
    public void The_dialog_explains_a_wrong_name_and_does_not_take_it(string typed, string chosen, bool showsRules)
    {
        using var world = new ProfileWorld();
        world.Begin();
        using var names = ProfileWorld.Create<IChangeProfileNameUseCase>();
        using var dialog = Orl.Get<IComponentsProvider>()!.Create<ISocialChangeProfileComponent>();
        _ = dialog.Controller.Run(names);
        var field = Node.FindComponents<TextEntry>().Single();

        field.Select();
        field.Type(typed);
        world.Host.Seconds(1);
        Assert.Equal(showsRules, Node.FindComponents<Text>().Any(text => text.Name == "Rules"));
        field.Deactivate();

        Assert.Equal(chosen, dialog.Controller.SelectedName);
        Assert.Equal(!showsRules, Node.FindComponents<Button>().Single(button => button.Name == "Accept").IsInteractable);
    }

    [Fact]
    public void A_name_that_another_game_has_changed_meanwhile_stays()
    {
        using var world = new ProfileWorld();
        world.Begin();
        using var change = ProfileWorld.Create<ISocialChangeProfile>();
        var end = change.RunChangeProfile();
        world.Host.Seconds(2);
        world.Refresh(ProfileWorld.ProfileJson(version: 2, name: "Other"));

        Node.FindComponents<Button>().Single(button => button.Name == "Accept").Click();
        world.Host.Run(end);

        Assert.Equal("Other", world.Profile.GetName());
    }

    [Fact]
    public void A_click_meant_for_what_lay_there_before_does_not_close_the_dialog_unseen()
    {
        using var world = new ProfileWorld();
        world.Begin();
        using var names = ProfileWorld.Create<IChangeProfileNameUseCase>();
        using var dialog = Orl.Get<IComponentsProvider>()!.Create<ISocialChangeProfileComponent>();
        var answer = dialog.Controller.Run(names);

        world.Host.Seconds(0.9);
        TapBeside(world);
        Assert.False(answer.IsCompleted);
        world.Host.Seconds(1);
        TapBeside(world);
        Assert.True(answer.IsCompleted);
    }

    private static void TapBeside(ProfileWorld world)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            Input.Report(0, new Vector2(Screen.Width / 2f, 20), phase);
            world.Host.Frames(2);
        }
    }
}
