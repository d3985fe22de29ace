/*
 * Imitates cloud storage with two files in a shared folder, one for the save and one for the user
 * token. InitializeAndAuthenticate must have finished before the other operations work.
 * Initialization, loading and saving each answer after a random wait, by way of Later.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Saves into a file that all games of a developer share, as slowly as a network would.</summary>
public sealed class EditorNativeCloudAdapter : OrvaneObject, INativeCloud
{
    private const string SAVE_FILE_NAME = "SaveGame.txt";
    private const string USER_TOKEN_FILE_NAME = "UserToken.txt";
    private const float LongestWait = 2;

    private readonly string _filesFolderPath = PersistentData.SharedTools;
    private readonly string _userToken;
    private bool _isInitialized;

    public EditorNativeCloudAdapter()
    {
        var file = Path.Combine(_filesFolderPath, USER_TOKEN_FILE_NAME);
        // Written only if missing, then read back below, so the token stays the same from run to
        // run.
        if (!File.Exists(file)) Files.Write(file, $"{Environment.MachineName}_{Guid.NewGuid()}");
        _userToken = File.ReadAllText(file);
    }

    private string SaveFile => Path.Combine(_filesFolderPath, SAVE_FILE_NAME);

    /// <summary>
    /// The flag is set when the wait ends, not when the call is made; until then CheckInitialized
    /// refuses.
    /// </summary>
    public void InitializeAndAuthenticate(OnInitializationAndAuthenticationEndedDelegate onEnded) => Later(() => onEnded(_isInitialized = true));

    public void Load(OnLoadingEndedDelegate onEnded)
    {
        if (!CheckInitialized()) return;

        Later(() =>
        {
            // Read after the wait, so it sees what was saved meanwhile. A missing file is answered
            // with false and no data; an empty file counts as found.
            var data = File.Exists(SaveFile) ? File.ReadAllText(SaveFile) : null;
            onEnded(data is not null, data is null ? null : new CloudDataToMerge(data, wasUpToDate: false), "");
            NativeCloudManagementData.Instance!.LastLoadedInfo = data is null ? "Error: cloud save not found" : $"Success - sizeInKB: {data.GetSizeOnDiskInKBInASCII()}";
        });
    }

    public void Save(string data, OnSavingEndedDelegate onEnded)
    {
        if (!CheckInitialized()) return;

        Later(() =>
        {
            OVL.Debug("Saving the game into " + SAVE_FILE_NAME);
            Files.Write(SaveFile, data);
            NativeCloudManagementData.Instance!.LastSavedInfo = $"sizeInKB: {data.GetSizeOnDiskInKBInASCII()}  wasSaved: {true}";
            onEnded(true);
        });
    }

    public string? GetUserToken() => CheckInitialized() ? _userToken : null;

    private bool CheckInitialized()
    {
        if (!_isInitialized) OVL.Error("Not initialized");
        return _isInitialized;
    }

    /// <summary>
    /// Each call draws its own wait from 0 to 2, so calls may finish out of order: a load that
    /// draws 0.3 overtakes an earlier save that drew 1.8. Wait for the callback where order
    /// matters.
    /// </summary>
    private void Later(Action action) => Async.RunAfterTime(action, Chance.Shared.Range(0, LongestWait));
}
