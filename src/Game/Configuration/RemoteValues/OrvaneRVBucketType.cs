namespace Orvane.Configuration;

/// <summary>The sets of remote values that the makers keep apart.</summary>
public enum OrvaneRVBucketType
{
    Production = 0,
    Staging = 1,
    Test = 2,
}
