namespace Orvane.Services;

public delegate void OnInitializationAndAuthenticationEndedDelegate(bool isSignedIn);

public delegate void OnLoadingEndedDelegate(bool isSuccess, CloudDataToMerge? data, string error);

public delegate void OnSavingEndedDelegate(bool isSuccess);

/// <summary>What developers see of the platform's saved games, and their switch for saving there.</summary>
public sealed class NativeCloudManagementData : SingletonInOrl<NativeCloudManagementData>
{
    public bool IsCloudSaveEnabled { get; set; } = true;
    public string LastLoadedInfo { get; set; } = "---";
    public string LastSavedInfo { get; set; } = "---";
}
