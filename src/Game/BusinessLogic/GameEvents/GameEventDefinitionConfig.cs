using System.Globalization;
using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>The seasonal events, in the order in which the makers list them.</summary>
/// <param name="BucketTypePostfix">Ends the name of the folder that holds the events' content; empty in production.</param>
/// <param name="Version">-1 when the definition could not be read.</param>
/// <param name="Path">Base address of the events' content.</param>
public record struct GameEventDefinitionConfig(
    string BucketTypePostfix,
    SingleGameEventConfig[] GameEventsConfigs,
    int Version,
    bool AreGameEventsAvailable,
    string Path) : IConfig;

/// <param name="remoteValuesBucket">Events of the staging and test buckets have content of their own.</param>
public sealed class GameEventDefinition(
    ISpecificConfiguratorProviders providers,
    IConfiguratorEventsListener listener,
    string remoteValuesBucket) : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "GameEventDefinition";
    private const string DEVELOPER_CONFIG_KEY = "GameEventDefinitionDeveloper";
    private const string ENV_KEY = "EVENTS_S3";
    private const string ARE_GAME_EVENTS_AVAILABLE = "areGameEventsAvailable";
    private const string EVENTS_ARRAY_KEY = "gameEvents";
    private const string VERSION_KEY = "version";
    private const string START_DATE_KEY = "start_date";
    private const string END_DATE_KEY = "end_date";
    private const string CONTENT_NAME_KEY = "eventName";
    private const string EXP_MULTIPLIER_KEY = "exp_multiplier";
    private const string BUTTON_CONFIG_KEY = "buttonEventPopup";
    private const string DAYS_BEFORE_EVENT_REMINDER_KEY = "daysBeforeEventReminder";
    private const string LOCALIZATION_CONFIG_KEY = "localizeEventKeys";
    private const string IMAGE_POPUP_CONFIG_KEY = "imagePopupFiles";
    private const string SHOP_PRICE_DISCOUNT_KEY = "shopPriceDiscount";
    private const string CATEGORY_NAME_ID_KEY = "categoryNameId";
    private const string NotSet = "null";

    private GenericConfigurationResult<JsonNode> definition;

    public override void CreateConfig()
    {
        try
        {
            var json = DeveloperValues.GetJson(DEVELOPER_CONFIG_KEY) ?? RemoteValues.GetJson(CONFIG_KEY);
            json["bucketType"] = remoteValuesBucket;
            json[ARE_GAME_EVENTS_AVAILABLE] = Economy.DoesSupportExpLeveling;
            definition = new(json, false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            listener.OnDefaultValuesUsed(CONFIG_KEY);
            definition = new(new JsonObject(), true);
        }
    }

    public override IConfig GetConfig()
    {
        var areAvailable = false;
        try
        {
            var postfix = definition.Value["bucketType"].Value switch { "staging" => ".staging", "test" => ".test", _ => "" };
            areAvailable = definition.Value[ARE_GAME_EVENTS_AVAILABLE].AsBool;

            var (json, galleryId) = ReadLocalOverride();
            return new GameEventDefinitionConfig(
                postfix,
                [.. json[EVENTS_ARRAY_KEY].AsArray.Select(gameEvent => ReadEvent(gameEvent, galleryId))],
                json[VERSION_KEY].AsInt,
                areAvailable,
                Environment.GetHost(ENV_KEY) + "/com.orvanedale.game.events");
        }
        catch (Exception failure)
        {
            OVL.Info(failure);
            return new GameEventDefinitionConfig("", [], -1, areAvailable, "");
        }
    }

    public override bool CheckConfigResolveAsExpected() => !definition.IsFallbackValue;

    /// <summary>A tester can put a definition of his own on the device, and the collection that its buttons open.</summary>
    private (JsonNode Definition, string? GalleryId) ReadLocalOverride()
    {
        var custom = new PrefsValue<string>("CustomGameEventConfig", "");
        if (!custom.HasData || custom.Value == NotSet) return (definition.Value, null);

        var galleryId = new PrefsValue<string>("CustomGameEventGalleryID", "");
        return (JsonNode.Parse(custom.Value), galleryId.HasData && galleryId.Value != NotSet ? galleryId.Value : null);
    }

    private static SingleGameEventConfig ReadEvent(JsonNode json, string? galleryId)
    {
        var button = json[BUTTON_CONFIG_KEY];
        return new SingleGameEventConfig(
            json[CONTENT_NAME_KEY].Value,
            ReadDate(json[START_DATE_KEY].Value),
            ReadDate(json[END_DATE_KEY].Value),
            json[DAYS_BEFORE_EVENT_REMINDER_KEY].AsInt,
            json[EXP_MULTIPLIER_KEY].AsInt,
            Enum.TryParse<InAppDiscount>(json[SHOP_PRICE_DISCOUNT_KEY].Value, out var discount) ? discount : InAppDiscount.NONE,
            new GameEventLocalizationConfig(json[LOCALIZATION_CONFIG_KEY]),
            new GameEventButtonConfig(button, galleryId ?? button[CATEGORY_NAME_ID_KEY].Value),
            new GameEventImagePopupConfig(json[IMAGE_POPUP_CONFIG_KEY]),
            json["themeSettings"]);
    }

    private static DateTime ReadDate(string text) =>
        DateTime.TryParseExact(text, SingleGameEventConfig.DATE_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : DateTime.MinValue;
}
