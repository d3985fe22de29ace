namespace Orvane.BusinessLogic;

/// <summary>The collections that a player gets for joining the social group.</summary>
public interface ICallToActionCollectionsProvider : IDisposable
{
    List<string> GetCallToActionCollections();
}

/// <inheritdoc cref="ICallToActionCollectionsProvider"/>
[AutoRegister]
public class CallToActionCollectionsProvider : OrvaneObject, ICallToActionCollectionsProvider
{
    [Inject] private readonly FbGroupCollectionConfig _config;
    private readonly List<string> _collectionIDs;

    public CallToActionCollectionsProvider() => _collectionIDs = [_config.CollectionID];

    public List<string> GetCallToActionCollections() => _collectionIDs;
}
