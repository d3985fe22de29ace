using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Coins that came in or, below 0, went out.</summary>
public interface IPremiumCurrencyTransaction : IObservableForChange, IJsonSerializable, IDisposable
{
    int Amount { get; set; }
    string Guid { get; set; }
}

/// <inheritdoc cref="IPremiumCurrencyTransaction"/>
public class PremiumCurrencyTransactionData : OrvaneObject, IPremiumCurrencyTransaction
{
    private const string GUID_KEY = "GUID_KEY";
    private const string AMOUNT_KEY = "AMOUNT_KEY";

    private string guid = "";
    private int amount;

    public PremiumCurrencyTransactionData() { }

    public PremiumCurrencyTransactionData(IPremiumCurrencyTransaction other) => (guid, amount) = (other.Guid, other.Amount);

    public PremiumCurrencyTransactionData(JsonNode json)
    {
        json = json.AsObject;
        (guid, amount) = (json[GUID_KEY].Value, json[AMOUNT_KEY].AsInt);
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public string Guid
    {
        get => guid;
        set
        {
            guid = value;
            OnChanged.Invoke();
        }
    }

    public int Amount
    {
        get => amount;
        set
        {
            amount = value;
            OnChanged.Invoke();
        }
    }

    public JsonNode SerializeToJson() => new JsonObject { [GUID_KEY] = guid, [AMOUNT_KEY] = amount };
}
