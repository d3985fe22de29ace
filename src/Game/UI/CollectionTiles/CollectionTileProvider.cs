using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

public interface ICollectionTileProvider
{
    ICollectionTile GetCollectionTile(IPlayableContentCollection collectionInfo, IParentingController parentingController);
}

/// <summary>Makes the tile that fits a collection: the usual one, or an invitation to the game's group.</summary>
[AutoRegister]
public sealed class CollectionTileProvider : OrvaneObject, ICollectionTileProvider
{
    [Inject] private readonly IComponentsProvider _componentsProvider = null!;

    private readonly CallToActionVisualDefinitionDB _visualDefinition = Assets.Need<CallToActionVisualDefinitionDB>("DB/CallToActionVisualDefinitionDB");

    public ICollectionTile GetCollectionTile(IPlayableContentCollection collectionInfo, IParentingController parentingController)
    {
        if (!collectionInfo.IsCallToAction()) return _componentsProvider.Create<ICollectionTile>();

        var tile = new CallToActionTileComponent(collectionInfo, parentingController);
        tile.Controller.SetVisuals(_visualDefinition.VisualsList.Find(visuals => visuals.Id == "facebook") ?? new());
        return tile;
    }
}
