using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class SceneRouteTests
{
    /// <summary>What was open and which scope was current in each frame since the request, without repetitions.</summary>
    private static List<string> Follow(WholeProgram game, Action request)
    {
        List<string> states = [];
        request();
        for (var frame = 0; frame < 8; frame++)
        {
            var state = $"{WholeProgram.OpenScenes} {game.Scope}".Trim();
            if (states.Count == 0 || !states[^1].EndsWith(": " + state)) states.Add($"{frame}: {state}");
            game.Host.Frame();
        }

        return states;
    }

    [Fact]
    public async Task Every_way_between_menu_and_arts_ends_one_scope_before_the_next_begins()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Host.Seconds(2);
        IMainSceneDirector fromMenu = game.Director;
        IArtSceneDirector fromArt = game.Director;

        Assert.Equal(
            ["0: MainScene Scene", "1: Scene", "2: Session", "3: ArtSceneColoring Scene", "4: ArtSceneColoring ArtSceneBase Scene"],
            Follow(game, () => fromMenu.OpenArtScene(new TestArt("fox"))));
        Assert.Equal("ArtSceneColoring", Scenes.Active.Name);
        Assert.Equal("fox", Node.FindComponents<TestArtScene>()[0].Art.Id);
        Assert.True(Orl.Get<IOpenedSceneInfo>()!.IsGameplayActive);

        Assert.Equal(
            ["0: ArtSceneColoring ArtSceneBase Scene", "1: Scene", "2: Session", "3: ArtSceneColoring Scene", "4: ArtSceneColoring ArtSceneBase Scene"],
            Follow(game, () => fromArt.OpenNextArtScene(new TestArt("owl"))));
        Assert.Equal("owl", Node.FindComponents<TestArtScene>()[0].Art.Id);

        Assert.Equal(
            ["0: ArtSceneColoring ArtSceneBase Scene", "1: Scene", "2: Session", "3: MainScene Scene"],
            Follow(game, fromArt.BackToMainScene));
        Assert.True(game.IsMenuOpen);

        fromMenu.Reload();
        game.Host.Seconds(2);
        Assert.Equal("MainScene", WholeProgram.OpenScenes);
        Assert.False(Orl.Get<ILoadingScreenManager>()!.IsActive);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(60)]
    public async Task A_picture_that_is_chosen_while_the_menu_reloads_opens_in_its_place(int frames)
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Host.Seconds(2);
        game.Director.Reload();
        for (var frame = 0; frame < frames && game.IsMenuOpen; frame++) game.Host.Frame();

        // As a tile does that has just come forward.
        Orl.Get<ILoadingScreenManager>()!.ShowWithAnimation(
            () => ((IMainSceneDirector)game.Director).OpenArtScene(new TestArt("fox")), [], LoadingScreenPriority.High);
        game.Host.Seconds(2);
        Assert.Equal("ArtSceneColoring ArtSceneBase", WholeProgram.OpenScenes);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public async Task The_session_can_end_in_the_middle_of_a_change_of_scenes(int frames)
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Director.OpenArtScene(new TestArt("fox"));
        game.Host.Frames(frames);
    }

    [Fact]
    public async Task An_art_closes_behind_the_loading_screen()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Host.Seconds(2);
        ((IMainSceneDirector)game.Director).OpenArtScene(new TestArt("fox"));
        game.Host.Seconds(1);

        var closed = 0;
        Node.FindComponents<TestArtScene>()[0].Close(false, new TestArt("owl"), () => closed++);
        Assert.True(Orl.Get<ILoadingScreenManager>()!.IsActive);
        Assert.Equal(0, closed);
        game.Host.Seconds(2);
        Assert.Equal(1, closed);
        Assert.Equal("MainScene", WholeProgram.OpenScenes);
    }

    [Fact]
    public async Task A_first_art_that_does_not_come_gives_way_to_the_menu()
    {
        await using var game = new WholeProgram(isFirstRun: true);
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        game.Host.Seconds(2);
        Assert.Equal("MainScene", WholeProgram.OpenScenes);
        Assert.Equal(LifetimeScope.Scene, game.Scope);
        Assert.False(Orl.Get<ILoadingScreenManager>()!.IsActive);
    }

    [Fact]
    public async Task A_second_scene_has_to_wait_for_the_first()
    {
        await using var game = new WholeProgram();
        game.Host.Until(() => game.IsMenuOpen, "The menu");
        var loader = Node.FindComponents<SceneLoader>()[0];
        loader.LoadSceneAdditiveAsync(SceneNames.ArtSceneBase, makeActiveAfterLoad: false);
        var failure = Assert.Throws<AnotherSceneIsLoadedException>(() => loader.LoadSceneAdditive(SceneNames.MainScene, makeActiveAfterLoad: false));
        Assert.Equal("Scene ArtSceneBase is now loaded asynchronously and scene MainScene cannot be loaded at this time", failure.Message);
        Assert.Equal([SceneNames.MainScene], loader.LoadedScenes);
    }

    [Fact]
    public void A_number_without_a_gameplay_has_no_scene() =>
        Assert.Throws<UnsupportedGameplayTypeException>(() => GameplayScenes.Of((Orvane.Configuration.GameplayType)3));
}
