using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class AppEntryTests
{
    [Fact]
    public async Task The_application_is_covered_while_the_player_is_in_a_sister_game()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Host.Seconds(2);
        var screen = Orl.Get<ILoadingScreenManager>()!;
        var entry = Orl.Get<IAppEntryManager>()!;

        // Whoever only minimises the window finds the picture as it was.
        game.Host.Loop.NotifyFocus(false);
        game.Host.Loop.NotifyPause(true);
        game.Host.Frames(2);
        game.Host.Loop.NotifyPause(false);
        game.Host.Loop.NotifyFocus(true);
        game.Host.Frames(2);
        Assert.False(screen.IsActive);

        entry.OnLeaveApp();
        game.Host.Loop.NotifyFocus(false);
        game.Host.Frames(2);
        Assert.True(screen.IsActive);
        game.Host.Loop.NotifyFocus(true);
        game.Host.Seconds(0.15);
        Assert.True(screen.IsActive);
        game.Host.Seconds(1);
        Assert.False(screen.IsActive);

        // Coming through a link, the player sees the cover for a second longer.
        entry.OnLeaveApp();
        entry.EntryFromLink();
        game.Host.Loop.NotifyFocus(true);
        game.Host.Seconds(1);
        Assert.True(screen.IsActive);
        game.Host.Seconds(1);
        Assert.False(screen.IsActive);

        entry.OnLeaveApp();
        screen.OnUserClick.Invoke();
        game.Host.Seconds(1);
        Assert.False(screen.IsActive);

        // The screen of a scene that loads stays until that scene is there.
        screen.ShowInstant(null, [VisualElement.Picture], LoadingScreenPriority.Default);
        game.Host.Loop.NotifyPause(true);
        game.Host.Loop.NotifyPause(false);
        game.Host.Loop.NotifyFocus(true);
        game.Host.Seconds(1);
        Assert.True(screen.IsActive);
    }
}
