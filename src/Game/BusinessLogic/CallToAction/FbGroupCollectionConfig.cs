/*
 * Reads the id of a collection from remote values and hands it out as a config. CreateConfig has
 * to run first, as the other two methods read the result it stores.
 */
using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct FbGroupCollectionConfig(string CollectionID) : IConfig;

public sealed class FbGroupCollectionInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private GenericConfigurationResult<string> collectionId;

    public override void CreateConfig()
    {
        try
        {
            collectionId = new(RemoteValues.GetJson("FbGroupCoupons")["gallery_id"].Value, false);
        }
        catch (Exception)
        {
            OVL.Fatal("Failed to get FBGroupCoupons config");
            // Marked as a fallback, so the check answers false.
            collectionId = new("", true);
        }
    }

    public override IConfig GetConfig() => new FbGroupCollectionConfig(collectionId.Value);

    public override bool CheckConfigResolveAsExpected() => !collectionId.IsFallbackValue;
}
