using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class StartTests
{
    [Fact]
    public async Task The_program_reaches_its_menu_and_can_start_its_session_again()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        Assert.Equal("MainScene", WholeProgram.OpenScenes);
        Assert.Equal(LifetimeScope.Scene, game.Scope);
        game.Host.Seconds(2);
        Assert.False(Orl.Get<ILoadingScreenManager>()!.IsActive);
        Assert.All(TestGame.Logged(LogSeverity.Error).Concat(TestGame.Logged(LogSeverity.Fatal)), Assert.Fail);

        // Without the backend: the values of the first start are still there.
        game.Host.Network.Hang("http://127.0.0.1");
        var session = game.Runner.ApplicationScope.SessionScope!;
        game.Host.Run(session.Stop());
        Assert.Equal("", WholeProgram.OpenScenes);
        Assert.Equal(LifetimeScope.Application, game.Scope);
        game.Host.Run(session.Start());
        game.Host.Until(() => game.IsMenuOpen, "The menu after a second start");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(10)]
    [InlineData(30)]
    public async Task A_game_that_is_closed_while_it_starts_leaves_nothing_to_the_next(int frames)
    {
        await using (var closed = new WholeProgram())
            closed.Host.Frames(frames);

        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
    }

    [Fact]
    public async Task Each_start_makes_room_and_follows_the_user_id_of_the_record()
    {
        await using var game = new WholeProgram();
        var halfWritten = Path.Combine(Orvane.Content.RemoteDataPaths.RemoteStoragePath, $"old.{Guid.NewGuid():N}.part");
        Files.Write(halfWritten, "half");
        File.SetLastWriteTimeUtc(halfWritten, DateTime.UtcNow.AddDays(-1));
        game.Host.Until(() => game.IsMenuOpen && !File.Exists(halfWritten), "The cleaning");

        Orl.Get<Orvane.Content.IPlayerDataManager>()!.SetNewData("""{"USER_ID":"from-the-cloud"}""");
        Assert.Equal("from-the-cloud", Orl.Get<IUserIdProvider>()!.GetUserId());
    }

    [Fact]
    public async Task Every_service_and_use_case_gives_back_what_it_has_made()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        new Node("GameResources").Add<GameResources>().Node.SetParent(Node.FindByName("manager"));
        foreach (var type in RoomTests.Application)
        {
            if (Orl.GetServiceProvider()!.Find(type) is not null) Orl.Get(type);
            else if (type.IsDefined(typeof(AutoRegisterUseCase), inherit: false)) ((IDisposable)TypeFactory.Create(type)).Dispose();
        }
    }
}
