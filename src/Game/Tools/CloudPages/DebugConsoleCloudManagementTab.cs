using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>The page of the platform's cloud: forced saves, the format version, and filler to try large records.</summary>
public sealed class DebugConsoleCloudManagementTab : OrvaneSceneObject
{
    private const string FillerPrefix = "DebugChangeCloudSizePrefix_";
    private const int LettersPerStep = 1000;
    private const int MostSteps = 100_000;

    [Field] private Text cloudSaveText = null!;
    [Field] private Text cloudSaveTimeText = null!;
    [Field] private Text cloudLoadTimeText = null!;
    [Field] private Text cloudSizeInfoText = null!;
    [Field] private TextEntry changeCloudSizeInputField = null!;
    [Field] private TextEntry cloudVersionInputField = null!;
    [Inject] private readonly ICloudManager _cloudManager = null!;
    [Inject] private readonly IDebugCloudManager _debugCloudManager = null!;
    [Inject] private readonly IPlayerDataManager playerDataManager = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;

    private static NativeCloudManagementData Native => NativeCloudManagementData.Instance!;

    public int GetTimeFromLastCloudSave() => (int)(dateProvider.UtcNow - _cloudManager.LastSaveTime).TotalSeconds;

    public int GetTimeFromLastCloudLoad() => (int)(dateProvider.UtcNow - _cloudManager.LastLoadTime).TotalSeconds;

    public void ForceSaveCloudVersion() => cloudVersionInputField.WithNumber(version => _ = GetDependency<ICloudVersionSaver>().SaveCloudVersion(version));

    public void ForceSaveCloud() => _ = _cloudManager.Save();

    public void ForceSaveCloudNotSafe()
    {
        playerDataManager.SaveLocalData();
        _ = _debugCloudManager.ForceCloudSave(playerDataManager.GetLocalData());
        OVL.Warning("Force saved cloud - it ignores safety locks!");
    }

    public void ForceLoadCloud() => _cloudManager.Load();

    public void OnDeleteCloudButton()
    {
        if (Device.IsEditor) OVL.Debug("DebugConsoleCloudManagementTab. OnDeleteCloudButton. Cannot delete cloud data from editor!");
        else if (!PlatformRecognitionNative.IsIOSMobile) DeleteAndroidCloud();
    }

    public void DeleteAndroidCloud() =>
        OVL.Debug("DebugConsoleCloudManagementTab. DeleteAndroidCloud. Google Play Games Snapshots removed - delete not supported.");

    public void OnChangeCloudSaveButton() => Native.IsCloudSaveEnabled = !Native.IsCloudSaveEnabled;

    public void OnIncreaseCloudSizeButton() => changeCloudSizeInputField.WithNumber(ChangeCloudSize);

    public void OnDecreaseCloudSizeButton() => changeCloudSizeInputField.WithNumber(size => ChangeCloudSize(-size));

    /// <summary>The filler is the id of a transaction of no coins: the only text of a record that may be of any length.</summary>
    /// <param name="sizeToAdd">In thousands of letters.</param>
    public void ChangeCloudSize(int sizeToAdd)
    {
        var ledger = playerDataManager.PlayerData.PremiumCurrencyTransactions;
        var filler = ledger.FirstOrDefault(entry => entry.Guid.StartsWith(FillerPrefix, StringComparison.Ordinal));
        var letters = (filler?.Guid.Length - FillerPrefix.Length ?? 0) + Math.Clamp(sizeToAdd, -MostSteps, MostSteps) * LettersPerStep;
        if (filler is not null && ledger.Remove(filler)) filler.Dispose();

        if (sizeToAdd >= 0 || letters > 0) GetDependency<IDataModify>().AddPremiumCurrencyTransaction(0, FillerPrefix + new string('A', letters));
        ForceSaveCloud();
    }

    protected override void OnUpdate()
    {
        cloudSaveText.Content = $"Cloud save enabled: {Native.IsCloudSaveEnabled}";
        cloudSaveTimeText.Content = $"Last cloud save time: {GetTimeFromLastCloudSave()}s";
        cloudLoadTimeText.Content = $"Last cloud load time: {GetTimeFromLastCloudLoad()}s";
        cloudSizeInfoText.Content = $"Last loaded:\n{Native.LastLoadedInfo}\nLast saved:\n{Native.LastSavedInfo}";
    }
}
