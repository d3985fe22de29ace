using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>The journey's backend knows how large the welcome gift is; that of the offers remembers who has had it.</summary>
public interface IInstallBonusApiCalls : IDisposable
{
    Task<int> GetLotusToGrantRequest(int currentLevel);
    Task<bool> WasBonusClaimedRequest();
    Task<bool> MarkBonusAsClaimedRequest();
}

[AutoRegisterUseCase]
public sealed class InstallBonusApiCalls : OrvaneUseCase, IInstallBonusApiCalls
{
    // With one more the retry policy would never give up.
    private const int Retries = 10;

    [Inject] private readonly CrossPromoConfig crossPromoConfig;
    [Inject] private readonly IPlayerAccountProvider accountProvider = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;
    [Inject] private readonly MultiMetaGameConfig config;
    private readonly InstallBonusRequestCreator requestCreator;

    public InstallBonusApiCalls() => requestCreator = new InstallBonusRequestCreator(config, crossPromoConfig);

    public async Task<int> GetLotusToGrantRequest(int currentLevel)
    {
        var answer = await Require(requestCreator.CreateLotusRequest(currentLevel), "Failed download lotus for install bonus");
        return int.Parse(answer["points"].Value, CultureInfo.InvariantCulture);
    }

    public async Task<bool> WasBonusClaimedRequest()
    {
        var request = requestCreator.CreateWasClaimedRequest(await GetAccount(), dateProvider.UtcNow);
        return bool.Parse((await Require(request, "Failed to get info about bonus claim"))["is_claimed"].Value);
    }

    public async Task<bool> MarkBonusAsClaimedRequest()
    {
        var account = await GetAccount();
        var response = await Send(new RequestCreator(crossPromoConfig).CreateReportRequest(
            account.Id, crossPromoConfig.AppID, crossPromoConfig.Platform, account.CredentialToken,
            RequestCreator.Format(dateProvider.UtcNow), "install_bonus_offer_claimed", new JsonObject()));
        if (response is null) OVL.Error("Failed to mark bonus as claimed");
        return response?.Status == 200;
    }

    /// <summary>A new installation has none for its first moments.</summary>
    private async Task<PlayerAuthorizationId> GetAccount()
    {
        while (accountProvider.PlayerId.Id.Length == 0) await Async.WaitFor(accountProvider.OnPlayerAccountChanged);
        return accountProvider.PlayerId;
    }

    private async Task<JsonNode> Require(WebRequest request, string complaint)
    {
        if (await Send(request) is { } response) return JsonNode.Parse(response.Text);

        OVL.Error(complaint);
        throw new IOException(complaint);
    }

    private async Task<WebResponse?> Send(WebRequest request)
    {
        request.Retries = Retries;
        using var policy = UsingObjectScope(() => new RetryPolicy());
        return await Async.WaitFor(request.Method == "GET" ? policy.GetRequest(request) : policy.PostRequest(request));
    }
}

public sealed class InstallBonusRequestCreator(MultiMetaGameConfig config, CrossPromoConfig crossPromo)
{
    public WebRequest CreateLotusRequest(int level) =>
        MultiMetaGameRequests.Create("GET", config.BonusPointsForLevelURL, config.ApiKey, new JsonObject { ["level"] = level });

    public WebRequest CreateWasClaimedRequest(PlayerAuthorizationId account, DateTime now) =>
        MultiMetaGameRequests.Create("POST", crossPromo.InstallOfferClaimedURL, crossPromo.GetOfferApiKey, new JsonObject
        {
            ["player_data"] = RequestCreator.Player(account.Id, crossPromo.AppID, crossPromo.Platform, account.CredentialToken),
            ["local_time"] = RequestCreator.Format(now),
        });
}
