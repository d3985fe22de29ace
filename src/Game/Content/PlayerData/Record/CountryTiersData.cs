using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>The tier of the player's country, 0 until it is known, and the economy for which it was chosen.</summary>
public interface ICountryTiersData : IObservableForChange, IJsonSerializable
{
    int Tier { get; set; }
    int EconomyVersion { get; set; }
}

/// <inheritdoc cref="ICountryTiersData"/>
public class CountryTiersData : ICountryTiersData
{
    private const string COUNTRY_TIER_KEY = "COUNTRY_TIER_KEY";
    private const string ECONOMY_VERSION_KEY = "ECONOMY_VERSION_KEY";

    private int tier;
    private int economyVersion;

    public CountryTiersData() { }

    public CountryTiersData(JsonNode json) => (tier, economyVersion) = (json[COUNTRY_TIER_KEY].AsInt, json[ECONOMY_VERSION_KEY].AsInt);

    public OrvaneEventSource OnChanged { get; set; } = new();

    public int Tier
    {
        get => tier;
        set
        {
            tier = value;
            OnChanged.Invoke();
        }
    }

    public int EconomyVersion
    {
        get => economyVersion;
        set
        {
            economyVersion = value;
            OnChanged.Invoke();
        }
    }

    public JsonNode SerializeToJson() => new JsonObject { [COUNTRY_TIER_KEY] = tier, [ECONOMY_VERSION_KEY] = economyVersion };
}
