/*
 * Starts the crawler that walks through the arts and ties it to the scenes. Spawn instantiates it,
 * suppresses level-ups and sets it up at once; after that each full load of the main scene sets it
 * up again, and each initialized art scene sets off its work there. Disposal destroys its node.
 */
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Tools;

namespace Orvane.Gameplays.Coloring;

/// <inheritdoc cref="IArtsCrawler"/>
[AutoRegisterUseCase]
public sealed class ArtsCrawler : OrvaneUseCase, IArtsCrawler
{
    [Inject] private readonly IMainScene _mainScene = null!;
    [Inject] private readonly IArtScene _artScene = null!;
    [Inject] private readonly ILevelUp _levelUp = null!;
    private ColoringArtsCrawler? crawler;

    public void Spawn()
    {
        crawler = UsingObjectScope(() => Assets.Need<Template>("AppDependencies/ColoringArtsCrawler").Instantiate<ColoringArtsCrawler>(null));
        _levelUp.SuppressLevelUp();
        crawler.Setup();
        _mainScene.OnFullyLoaded += CreateHandler(crawler.Setup);
        _artScene.OnInitialized += CreateHandler(crawler.OnArtSceneLoaded);
    }

    protected override void OnDispose()
    {
        if (crawler != null) EngineObject.Destroy(crawler.Node);
        base.OnDispose();
    }
}
