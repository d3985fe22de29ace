namespace Orvane.ArtScene;

public readonly record struct PatternShareConfig(
    bool SendPatternEnabled,
    string ContentBaseUrl,
    string ContentVersion,
    string ShareLinkBaseUrl) : IConfig
{
    public string CodesJsonUrl => $"{ContentBaseUrl?.TrimEnd('/')}/{ContentVersion}/codes.json";
}
