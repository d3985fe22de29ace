using Orvane.Bootstrap.BuildSettings;

namespace Orvane.Framework.Content.BucketProvider;

/// <summary>Tells where content files lie. The address ends in a slash.</summary>
public interface IContentBucketProvider
{
    string GetRemoteBucketURL();
    string GetRemoteBucketURLForType(ContentBucketUrlType type);
}
