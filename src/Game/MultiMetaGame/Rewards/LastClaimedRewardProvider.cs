using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Tells the backend when the level's reward was claimed, and asks it.</summary>
public sealed class LastClaimedRewardProvider : OrvaneObject
{
    private const string CLAIMED_AT_KEY = "claimed_at";
    private const string DATE_PATTERN = "yyyy-MM-ddTHH:mm:ssZ";

    [Inject] private readonly MultiMetaGameConfig _config;
    [Inject] private readonly IMultiMetaGameUserIdProvider _accountId = null!;

    private bool HasBackend => _config is { IsMultiMetaEnabled: true, IsConnectionDummy: false };

    /// <returns>The smallest time when there was no claim, or no answer.</returns>
    public async Task<DateTime> GetLastClaimedRewardTime()
    {
        if (!HasBackend) return DateTime.MinValue;

        while (_accountId.GetAccountId().Id.Length == 0) await Async.WaitFor(_accountId.OnPlayerAccountChanged);
        var request = MultiMetaGameRequests.Create("GET", _config.LastClaimedRewardTimeURL, _config.ApiKey, _config.CreateEnvelope(_accountId.GetAccountId()));
        return await request.Ask(Async.CancellationToken) is { } response ? ReadTime(response.Text) : DateTime.MinValue;
    }

    public async Task SetLastClaimedRewardTime(DateTime time)
    {
        if (!HasBackend) return;

        var body = _config.CreateEnvelope(_accountId.GetAccountId());
        body[CLAIMED_AT_KEY] = time.ToString(DATE_PATTERN, CultureInfo.InvariantCulture);
        await MultiMetaGameRequests.Create("POST", _config.OnClaimRewardTimeURL, _config.ApiKey, body).Ask(Async.CancellationToken);
    }

    private DateTime ReadTime(string answer)
    {
        if (!JsonNode.TryParse(answer, out var json) || !json.Has(CLAIMED_AT_KEY))
        {
            OVL.Error("Failed to parse data");
            return DateTime.MinValue;
        }

        var text = json[CLAIMED_AT_KEY].Value;
        try
        {
            // The backend answers without the zone's letter.
            const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
            return text.Length == 0 ? DateTime.MinValue : DateTime.ParseExact(text, DATE_PATTERN.TrimEnd('Z'), CultureInfo.InvariantCulture, utc);
        }
        catch (FormatException error)
        {
            OVL.Info($"{error.Message} date: {text}");
            return DateTime.MinValue;
        }
    }
}
