using Orvane.Engine;
using Orvane.Framework.LoadingScreen;

namespace Orvane.Game.Tests.Bootstrap;

public class StartTests
{
    [Fact]
    public async Task The_program_reaches_its_menu_and_can_start_its_session_again()
    {
        await using var game = new RunningGame();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        Assert.Equal("MainScene", RunningGame.OpenScenes);
        Assert.Equal(LifetimeScope.Scene, game.Scope);
        game.Host.Seconds(2);
        Assert.False(Orl.Get<ILoadingScreenManager>()!.IsActive);
        Assert.Equal("", string.Join("\n", TestGame.Logged(LogSeverity.Error).Concat(TestGame.Logged(LogSeverity.Fatal))));

        // Without the backend: the values of the first start are still there.
        game.Host.Network.Hang("http://127.0.0.1");
        var session = game.Runner.ApplicationScope.SessionScope!;
        game.Host.Run(session.Stop());
        Assert.Equal("", RunningGame.OpenScenes);
        Assert.Equal(LifetimeScope.Application, game.Scope);
        game.Host.Run(session.Start());
        game.Host.Until(() => game.IsMenuOpen, "The menu after a second start");
    }
}
