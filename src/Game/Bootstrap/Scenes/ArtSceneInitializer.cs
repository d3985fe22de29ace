using Orvane.ArtScene;
using Orvane.Configuration;
using Orvane.Content;

namespace Orvane.Bootstrap;

public class ArtSceneInitializer : GenericSceneInitializer<ArtSceneInitializer, ArtSceneBaseManager>
{
    public void Initialize(
        IArtSceneDirector director, IPlayableContentItem playableContentItem, Action onInitializationEnd,
        IGameplayBuilder gameplayBuilder, IGameplayRunner gameplayRunner, GameplayType gameplayType) => manager.Initialize(
            director, playableContentItem, onInitializationEnd, allowMultiTouch: true, gameplayBuilder, gameplayRunner, gameplayType);

    public void BeforeUnload() => manager.BeforeUnload();
}
