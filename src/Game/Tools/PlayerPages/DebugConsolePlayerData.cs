using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Engine.Json;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.Tools;

/// <summary>The page that replaces the player's record, here or in the cloud, by one of the test files.</summary>
public sealed class DebugConsolePlayerData : OrvaneSceneObject
{
    private const string SHOULD_USE_FALLBACK_CLOUD_DEBUG = "ShouldUseFallbackCloudDebug";

    [Field] private TextEntry dataToLoadInputField = null!;
    [Field] private Toggle useInputFieldNameToggle = null!;
    [Field] private Toggle _toggle = null!;
    [Field] private Text infoText = null!;
    [Inject] private readonly ICloudManager _cloudManager = null!;
    [Inject] private readonly IPlayerDataManager playerDataManager = null!;

    public void OverrideLocalPlayerDataButton() => Async.Run(OverrideLocalPlayerData);

    public void OverrideCloudSaveDataButton() => Async.Run(OverrideCloudSaveData);

    public void ClearAllLocalData()
    {
        const string Cleared = "Local data has been cleared \n Please restart the game to apply changes";
        playerDataManager.ClearData();
        new PersistentDataCleaner(deleteDevicePrefs: true).Clear();
        infoText.Content = Cleared;
        Async.Run(() => ShowRestartRequiredPopup(Cleared));
    }

    public void SuppressFallback()
    {
        if (_toggle.IsOn) Preferences.SetText(SHOULD_USE_FALLBACK_CLOUD_DEBUG, "false");
        else Preferences.Remove(SHOULD_USE_FALLBACK_CLOUD_DEBUG);
        infoText.Content = _toggle.IsOn ? "Fallback cloud has been suppressed \n Next run will skipp fallback" : "";
    }

    public string GetFileNameWithPrefixToDownload()
    {
        var folder = Configuration.Sku.RunningGame.Type switch
        {
            GameplayType.Coloring => "PelmoraColoring",
            GameplayType.Jigsaw => "PelmoraJigsaw",
            GameplayType.BlockJigsaw => "BlockJigsaw",
            _ => "",
        };
        return $"{folder}/{(useInputFieldNameToggle.IsOn ? dataToLoadInputField.Plain() : "DefaultSaveFile.txt")}";
    }

    protected override void OnWake()
    {
        base.OnWake();
        _toggle.SetSilently(Preferences.GetText(SHOULD_USE_FALLBACK_CLOUD_DEBUG) == "false");
    }

    private async Task OverrideLocalPlayerData()
    {
        if (await DownloadRecord() is not { } record) return;

        LogRecord("Old", playerDataManager.GetLocalData());
        playerDataManager.ClearData();
        new PersistentDataCleaner(deleteDevicePrefs: true).Clear();
        Take(record);
        infoText.Content = "Local player data has been overridden \n Please restart the game to apply changes";
        await ShowRestartRequiredPopup("Local player data has been overridden");
    }

    private async Task OverrideCloudSaveData()
    {
        if (!_cloudManager.IsAuthenticated && !Device.IsEditor)
        {
            infoText.Content = "You need to be logged in to save data to cloud \n Please log in and try again";
            return;
        }
        if (await DownloadRecord() is not { } record) return;

        LogRecord("Old", playerDataManager.GetLocalData());
        playerDataManager.ClearData();
        Take(record);
        OVL.Info($"Local Data overriding - New Data Experiment Variation:{playerDataManager.PlayerData.ExperimentVariation}");
        _ = _cloudManager.Save();

        var userId = GetDependency<IUserIdProvider>().GetUserId();
        OVL.Info("Cloud force saved for user: " + userId);
        infoText.Content = "Cloud data has been overridden and saved to cloud \n For user: " + userId;
        await ShowRestartRequiredPopup("Cloud player data has been overridden and saved to cloud \n For user: " + userId);
    }

    /// <summary>None unless it has been read through: the record that it replaces cannot be brought back.</summary>
    private async Task<string?> DownloadRecord()
    {
        var path = "OverrideData/" + GetFileNameWithPrefixToDownload();
        if (useInputFieldNameToggle.IsOn && !Files.IsPlainSegment(dataToLoadInputField.Plain())) return Refuse("that is not the name of a file");

        var (text, isSuccess) = await Async.WaitFor(GetDependency<IDebugBucketAccess>().GetFileData(path));
        if (isSuccess) return FindFault(text!) is { } fault ? Refuse(fault) : text;

        OVL.Info("Override was requested but failed due to failed request check logs for more info");
        return Refuse("it cannot be downloaded");

        string? Refuse(string reason)
        {
            infoText.Content = $"{path}: {reason}. Nothing was changed.";
            return null;
        }
    }

    private string? FindFault(string text)
    {
        if (!JsonNode.TryParse(text, out var json) || !json.Has(PlayerData.PLAYER_LEVEL_KEY)) return "it is not a player's record";
        if (PlayerData.FormatOf(json) > GetDependency<ICloudVersionChecker>().CurrentCloudVersion) return "it is of a newer format";

        try
        {
            // A record that is fully created would take the player's place; this way it is only read.
            using var trial = new PlayerDataFacade("", fullyCreated: false);
            trial.SetNewData(text);
            return null;
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or ArgumentException or OverflowException)
        {
            return $"the record is damaged ({error.Message})";
        }
    }

    private void Take(string record)
    {
        playerDataManager.SetNewData(record);
        playerDataManager.SaveLocalData();
        LogRecord("New", record);
    }

    private void LogRecord(string age, string record) => OVL.Info($"Local Data overriding - {age} Data: {record.Length} characters");

    private async Task ShowRestartRequiredPopup(string reason)
    {
        this.CloseConsole();
        using var popup = UsingObjectScope(CreateUseCase<IInfoPopup>);
        await Async.WaitFor(popup.Show("Restart required", reason));
    }
}
