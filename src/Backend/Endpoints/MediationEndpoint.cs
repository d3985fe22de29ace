using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>Where the games ask for ads: "mediation.json" with its placements enciphered, and the key of the SDK.</summary>
internal sealed class MediationEndpoint : IEndpoint
{
    private static readonly string[] Enciphered = ["ad_types", "multi_bidding_ad_types", "bidding_ad_types", "providers_app_ids"];

    public void Map(WebApplication app, LocalBackendOptions options) => app.MapGet("/api/v1/get_config/", (HttpRequest request) =>
    {
        if (!request.Bears($"Token {options.Keys["MEDIATION_API_KEY"]}", "Authorization")) return Results.Unauthorized();
        if (request.Query["platform"].ToString() is not ("android" or "ios")) return Results.BadRequest();

        var config = JsonNode.Parse(File.ReadAllText(Path.Combine(options.SampleFolder, "mediation.json")))!;
        config["providers_app_ids"] = new JsonObject { ["Max"] = new JsonObject { ["android"] = options.Keys["MEDIATION_SDK_KEY"], ["ios"] = "" } };
        foreach (var name in Enciphered)
            if (config[name] is { } plain) config[name] = Ciphers.Encipher(plain.ToJsonString(), options.Keys["MEDIATION_AND_CONTENT"]);

        return Results.Text(new JsonObject { ["warnings"] = new JsonArray(), ["config"] = config }.ToJsonString(), "application/json");
    });
}
