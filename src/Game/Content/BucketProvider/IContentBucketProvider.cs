using Orvane.Configuration;

namespace Orvane.Content;

/// <summary>Tells where content files lie. The address ends in a slash.</summary>
public interface IContentBucketProvider
{
    string GetRemoteBucketURL();
    string GetRemoteBucketURLForType(ContentBucketUrlType type);
}
