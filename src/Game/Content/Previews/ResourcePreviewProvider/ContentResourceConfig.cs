using System.Globalization;
using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Which preview textures are shown, from which date on, and how much of them.</summary>
/// <param name="ArtVisibility">Share of the preview that is shown, 0 to 1.</param>
public readonly record struct ContentResourceConfig(
    DateTime UpdateDate,
    string TextureVariantName,
    bool IsVariantSelected,
    float ArtVisibility) : IConfig
{
    public const string DATE_FORMAT = "dd/MM/yyyy HH:mm";
}

public sealed class ContentTexturesProvider(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string Key = "PreviewTextureConfig";
    private const string ExpirationDateKey = "expiration_date";
    private const string VariantAliasKey = "variant_alias";
    private const string VisibilityKey = "visibility";

    private GenericConfigurationResult<JsonNode> textures;

    public override void CreateConfig()
    {
        try
        {
            var variant = experiments.Choose(Key, GetDeveloperOrRemoteJson(Key), DefaultVariant);
            listener.ReportFallback(variant, Key);
            variant.GetData()[ExpirationDateKey] = RemoteValues.GetJson("ContentExpirationDate")[ExpirationDateKey];
            textures = new(variant.GetData(), false);
        }
        catch (Exception failure)
        {
            OVL.Warning(failure);
            textures = new(CreateDefault(), true);
        }
    }

    public override IConfig GetConfig()
    {
        var data = textures.Value;
        return new ContentResourceConfig(
            ReadDate(data[ExpirationDateKey].Value),
            data[VariantAliasKey].Value,
            IsVariantSelected: data.Has(VariantAliasKey),
            data[VisibilityKey].AsInt / 100f);
    }

    public override bool CheckConfigResolveAsExpected() => !textures.IsFallbackValue;

    private static JsonObject CreateDefault() => new()
    {
        ["name"] = DefaultVariant,
        [ExpirationDateKey] = DateTime.MinValue.ToString(ContentResourceConfig.DATE_FORMAT, CultureInfo.InvariantCulture),
        [VisibilityKey] = 35,
    };

    private static DateTime ReadDate(string text) =>
        DateTime.TryParseExact(text, ContentResourceConfig.DATE_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : DateTime.MinValue;
}
