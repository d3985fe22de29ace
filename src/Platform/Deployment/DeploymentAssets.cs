using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Platform.Deployment;

/// <summary>
/// Makes the assets that a build of the makers would contain enciphered, from plain files that anybody may read and
/// change: addresses, access keys and cipher keys. No key stands in those files, only its name.
/// </summary>
/// <param name="keys">Gives the key of a name.</param>
/// <param name="words">What "{ip}" and the like stand for.</param>
public sealed partial class DeploymentAssets(Func<string, string> keys, IReadOnlyDictionary<string, string> words)
{
    private const string Environments = "Environments";

    // The local backend also stands in for the real ones, unless somebody puts their files beside its own.
    private static readonly (string Name, string[] Sources)[] EnvironmentFiles =
    [
        ("shared", ["shared"]),
        ("production", ["production", "local"]),
        ("shared_local", ["shared_local", "shared"]),
        ("local", ["local"]),
    ];

    /// <summary>Writes them anew, so that a changed source counts from the next start on.</summary>
    public void Make(string sourceFolder, string targetFolder)
    {
        var key = GetEnvironmentKey();
        var environments = Path.Combine(targetFolder, Environments);
        Files.Write(Path.Combine(environments, "env-key"), key, isPrivate: true);
        foreach (var (name, sources) in EnvironmentFiles)
        {
            var source = sources.Select(source => Path.Combine(sourceFolder, Environments, source + ".json")).First(File.Exists);
            Files.Write(Path.Combine(environments, name + ".env"), EnvironmentEncryption.Encrypt(Read(source), key), isPrivate: true);
        }

        foreach (var source in Directory.EnumerateFiles(sourceFolder, "*.json", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(sourceFolder, source);
            if (path.StartsWith(Environments, StringComparison.Ordinal)) continue;

            Files.Write(Path.Combine(targetFolder, path), Read(source), isPrivate: true);
        }
    }

    private byte[] GetEnvironmentKey()
    {
        try
        {
            return EnvironmentEncryption.LoadKeyFromEnvironment();
        }
        catch (InvalidOperationException)
        {
            // Nobody has set one: this machine has its own.
            return Encoding.UTF8.GetBytes(keys("ENVIRONMENT"));
        }
    }

    private byte[] Read(string file)
    {
        // Comments are for people; the game reads plain JSON.
        var json = JsonNode.Parse(
            File.ReadAllText(file),
            documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return Encoding.UTF8.GetBytes(Placeholder().Replace(json!.ToJsonString(), match =>
            match.Groups["key"] is { Success: true } key ? keys(key.Value)
            : words.TryGetValue(match.Groups["word"].Value, out var word) ? word
            : throw new InvalidDataException($"{file}: nobody knows what {match.Value} stands for.")));
    }

    [GeneratedRegex(@"\{(key:(?<key>[A-Z0-9_]+)|(?<word>[a-z]+))\}")]
    private static partial Regex Placeholder();
}
