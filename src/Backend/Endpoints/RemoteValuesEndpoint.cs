using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>
/// Settings and experiments that the makers change without a new build. They stand in "remote-values.json";
/// "remote-values.APPLICATION.json" beside it changes single values for one application, and "remote-values.everything.json"
/// is laid over both when everything is to be on, and has such files of its own.
/// </summary>
internal sealed class RemoteValuesEndpoint : IEndpoint
{
    private static readonly JsonDocumentOptions Commented = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public void Map(WebApplication app, LocalBackendOptions options) => app.MapPost("/get_remote_config/", async (HttpRequest request) =>
    {
        var cipherKey = options.Keys["RV_ENCRYPT_KEY"];
        string? environment, token, application;
        try
        {
            var body = await JsonNode.ParseAsync(request.Body);
            var question = JsonNode.Parse(Ciphers.Decipher((string?)body?["data"] ?? "", cipherKey));
            (environment, token, application) = ((string?)question?["environment"], (string?)question?["user_access_token"], (string?)question?["app_id"]);
        }
        catch (Exception failure) when (failure is JsonException or FormatException or CryptographicException or InvalidOperationException or ArgumentException)
        {
            return Results.BadRequest();
        }

        var bucket = environment switch { "staging" => "STAGING", "test" => "TEST", _ => "PRODUCTION" };
        if (!Doorkeeper.AreSame(token, options.Keys[$"RV_V2_{bucket}_TOKEN"])) return Results.Unauthorized();

        var values = new JsonObject();
        Add(values, Path.Combine(options.SampleFolder, "remote-values.json"));
        application = Path.GetFileName(application ?? "");
        Add(values, Path.Combine(options.SampleFolder, $"remote-values.{application}.json"));
        if (options.HasEverythingOn)
        {
            Add(values, Path.Combine(options.SampleFolder, "remote-values.everything.json"));
            Add(values, Path.Combine(options.SampleFolder, $"remote-values.everything.{application}.json"));
        }
        SeasonsEndpoint.Date(values["GameEventDefinition"]?["value"], options.Clock().ToLocalTime());

        var answer = new JsonObject { ["variables"] = values };
        return Results.Json(new JsonObject { ["data"] = Ciphers.Encipher(answer.ToJsonString(), cipherKey) });
    });

    private static void Add(JsonObject values, string file)
    {
        if (!File.Exists(file)) return;

        foreach (var (name, value) in JsonNode.Parse(File.ReadAllText(file), documentOptions: Commented)!.AsObject())
            values[name] = new JsonObject { ["value"] = value?.DeepClone() };
    }
}
