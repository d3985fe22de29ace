/*
 * Builds a report for each of three activities and posts it to the backend in the background. The
 * public methods put together the details of their activity; Send adds the player, the app and the
 * time, and sends nothing when cross promotion is switched off. The outcome is only logged, so the
 * caller does not learn of a failed report.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Tells the backend what the player has done here, for the offers of the sister games. Nobody waits for it.</summary>
public interface ICrossPromoDataReporter
{
    void SendDailyClaim(string dailyID, DateTime releaseDate);
    void SendAppStarted();
    void SendMarowenRewardClaimed(int rewardCoinsAmount, int rewardExpAmount, string rewardCategoryIdToClaim, DateTime nextRewardDate);
}

/// <inheritdoc cref="ICrossPromoDataReporter"/>
[AutoRegister]
public sealed class CrossPromoDataReporter : OrvaneObject, ICrossPromoDataReporter
{
    [Inject] private readonly CrossPromoConfig config;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;

    public void SendDailyClaim(string dailyID, DateTime releaseDate) => Send(
        $"Send daily claim data to server. {dailyID}, {releaseDate}",
        "daily_claimed",
        new JsonObject { ["daily_id"] = dailyID, ["release_date"] = RequestCreator.Format(releaseDate) });

    /// <summary>
    /// The details are an empty object, so the field is still present in the request.
    /// </summary>
    public void SendAppStarted() => Send("Send app started data to server.", "app_start", []);

    /// <summary>
    /// An empty category is sent as an explicit null, so its key stays in the details. The next
    /// reward date is turned into local time before it is written without a zone; ToLocalTime takes
    /// a date of unspecified kind as UTC and leaves a local one unchanged.
    /// </summary>
    public void SendMarowenRewardClaimed(int rewardCoinsAmount, int rewardExpAmount, string rewardCategoryIdToClaim, DateTime nextRewardDate) => Send(
        $"Send offer claim data to server. {rewardCoinsAmount}, {rewardExpAmount}, {rewardCategoryIdToClaim}, {nextRewardDate}",
        "bonus_offer_claimed",
        new JsonObject
        {
            ["reward_coin_amount"] = rewardCoinsAmount,
            ["reward_exp_amount"] = rewardExpAmount,
            ["reward_category_id_to_claim"] = rewardCategoryIdToClaim.IsNullOrEmpty() ? JsonScalar.Null : (JsonNode)rewardCategoryIdToClaim,
            ["next_reward_date"] = RequestCreator.Format(nextRewardDate.ToLocalTime()),
        });

    private void Send(string news, string activityType, JsonObject details)
    {
        if (!config.IsCrossPromoEnabled) return;

        OVL.Info(news);
        var player = playerAccountProvider.PlayerId;
        // Built before the background work starts, so it carries the time and the credential of
        // the moment of the call.
        var request = new RequestCreator(config).CreateReportRequest(
            player.Id, config.AppID, config.Platform, player.CredentialToken, RequestCreator.Format(dateProvider.UtcNow), activityType, details);
        Async.Run(async () =>
        {
            var response = await request.Send(Async.CancellationToken);
            if (response.IsSuccess) OVL.Info($"{activityType} was reported: status {response.Status}");
            else OVL.Error(response.Error);
        });
    }
}
