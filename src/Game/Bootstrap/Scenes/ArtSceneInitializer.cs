using Orvane.Content.UserState;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.GameplayContracts.Root;

namespace Orvane.Legacy.Pelmora.Base.ScenesManagement.Internal;

public class ArtSceneInitializer : GenericSceneInitializer<ArtSceneInitializer, ArtSceneBaseManager>
{
    public void Initialize(
        IArtSceneDirector director, IPlayableContentItem playableContentItem, Action onInitializationEnd,
        IGameplayBuilder gameplayBuilder, IGameplayRunner gameplayRunner, GameplayType gameplayType) => manager.Initialize(
            director, playableContentItem, onInitializationEnd, allowMultiTouch: true, gameplayBuilder, gameplayRunner, gameplayType);

    public void BeforeUnload() => manager.BeforeUnload();
}
