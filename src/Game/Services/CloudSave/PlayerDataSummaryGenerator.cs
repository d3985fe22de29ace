using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The player's record in a few values, for reports.</summary>
public interface IPlayerDataSummaryGenerator : IDisposable
{
    JsonObject Generate();
}

/// <inheritdoc cref="IPlayerDataSummaryGenerator"/>
[AutoRegisterUseCase]
public class PlayerDataSummaryGenerator : OrvaneUseCase, IPlayerDataSummaryGenerator
{
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;

    public JsonObject Generate()
    {
        var record = _playerDataManager.PlayerData;
        return new JsonObject
        {
            ["user_id"] = record.UserID,
            ["cloud_save_id"] = record.CloudSaveID,
            ["lvl"] = record.PlayerLevel,
            ["exp"] = record.PlayerExp,
            ["experiment_variation"] = record.ExperimentVariation,
            ["coins_transactions_count"] = record.PremiumCurrencyTransactions.Count,
            ["was_first_login_set"] = false,
            ["has_first_valid_datetime_downloaded"] = record.HasFirstValidDateTimeDownloaded,
        };
    }
}
