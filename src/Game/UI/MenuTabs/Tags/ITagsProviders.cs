namespace Orvane.UI;

/// <summary>Knows which collections carry a tag such as "new".</summary>
public interface ICollectionTagsProvider
{
    void Refresh();
}

/// <summary>Knows which arts carry a tag such as "new".</summary>
public interface IArtTagsProvider
{
    void Refresh();
}
