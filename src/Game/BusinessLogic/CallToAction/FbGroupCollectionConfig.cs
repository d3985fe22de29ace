namespace Orvane.BusinessLogic;

public readonly record struct FbGroupCollectionConfig(string CollectionID) : IConfig;
