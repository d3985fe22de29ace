using Orvane.ArtScene;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>Knows the links by which patterns are sent to others.</summary>
public interface IPatternShareLinkProvider
{
    /// <summary>Ends when the codes are there, or when that has taken too long; they are fetched once.</summary>
    Task EnsureLoaded();

    /// <param name="artId">The name of the art's folder.</param>
    /// <param name="link">Empty without a code.</param>
    bool TryGetShareLink(string artId, out string link);
}

/// <inheritdoc cref="IPatternShareLinkProvider"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class PatternShareLinkProvider : OrvaneObject, IPatternShareLinkProvider
{
    private const int RequestRetries = 0;
    private const float LoadTimeoutSeconds = 1.5f;

    [Inject] private readonly PatternShareConfig _config;
    private Dictionary<string, string> _artToCode = [];
    private Task? _loadTask;

    public Task EnsureLoaded() => Async.WaitForAny(_loadTask ??= LoadAsync(), Async.Delay(LoadTimeoutSeconds));

    public bool TryGetShareLink(string artId, out string link)
    {
        link = _artToCode.TryGetValue(artId, out var code) ? _config.ShareLinkBaseUrl + code : "";
        return link.Length > 0;
    }

    /// <summary>From groups of code and folder to the code of each folder; the last one counts.</summary>
    public static Dictionary<string, string> ParseCodes(string text)
    {
        Dictionary<string, string> codes = [];
        if (JsonNode.Parse(text) is not JsonObject groups) return codes;
        foreach (var (code, folder) in groups.Children.OfType<JsonObject>().SelectMany(group => group))
            if (code.Length > 0 && folder.Value.Length > 0)
                codes[folder.Value] = code;
        return codes;
    }

    private async Task<string?> DownloadCodesJson(string url)
    {
        using var policy = new RetryPolicy();
        return await Async.WaitFor(policy.GetRequest(new WebRequest(url) { Retries = RequestRetries })) is { Status: 200 } response ? response.Text : null;
    }

    private async Task LoadAsync()
    {
        try
        {
            if (await DownloadCodesJson(_config.CodesJsonUrl) is { Length: > 0 } text) _artToCode = ParseCodes(text);
            else OVL.Error("(PatternShareLinkProvider) Failed to fetch codes.json; Send Pattern button stays hidden.");
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error($"(PatternShareLinkProvider) Unexpected error loading codes.json: {exception}");
        }
    }
}
