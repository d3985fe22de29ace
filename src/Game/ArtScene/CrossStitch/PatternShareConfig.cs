/*
 * Tells whether patterns can be shared and from which addresses. The generator fills them in only
 * if the SKU switch is on and the environment knows both names; check SendPatternEnabled before
 * using an address.
 */
using Orvane.Configuration;

namespace Orvane.ArtScene;

public readonly record struct PatternShareConfig(
    bool SendPatternEnabled,
    string ContentBaseUrl,
    string ContentVersion,
    string ShareLinkBaseUrl) : IConfig
{
    /// <summary>
    /// The trimming keeps a base with or without a closing slash to one separator: "host/" and "V1"
    /// give "host/V1/codes.json". The ?. covers a default struct, whose strings are null.
    /// </summary>
    public string CodesJsonUrl => $"{ContentBaseUrl?.TrimEnd('/')}/{ContentVersion}/codes.json";
}

public sealed class PatternShareConfigGenerator(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PatternShareConfig>(providers)
{
    protected override PatternShareConfig Create()
    {
        try
        {
            if (SKU.EnableSharePatternOfArt)
                return new(true, Environment.GetHost("CDN_REMOTE_BUCKETS_CONTENT_GEN"), "V1", Environment.GetValue("PATTERN_SHARE_URL"));
        }
        catch (KeyNotFoundException)
        {
            // A build without the addresses shares no patterns.
        }

        // Reached with the switch off as well as after a failed lookup.
        return new(false, "", "", "");
    }
}
