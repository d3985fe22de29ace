/*
 * Holds the sign-in address and key for cloud tools, together with the names under which those
 * tools keep their preferences. The fields are authored in the asset and can only be read from
 * outside.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>Where developers' tools for cloud records sign in, and the preferences that they keep.</summary>
public class OrvaneCloudEditorDB : DataAsset
{
    [Field] private string _getCloudTokenURL = "";
    [Field] private string _authorizationKey = "";
    /// <summary>
    /// This and the fields below hold the name of a preference, not its value, hence a string even
    /// where the name sounds like a flag.
    /// </summary>
    [Field] private string _isEnableCustomUserEditorPrefsKey = "";
    [Field] private string _newCustomUserEditorPrefsKey = "";
    [Field] private string _pathToSavedDataToLoadCloudEditorPrefsKey = "";
    [Field] private string _isEnableAutoSaveEditorPrefsKey = "";
    [Field] private string _pathToLocalAutoSaveEditorPrefsKey = "";

    public string GetCloudTokenURL => _getCloudTokenURL;
    public string AuthorizationKey => _authorizationKey;
    public string IsEnableCustomUserEditorPrefsKey => _isEnableCustomUserEditorPrefsKey;
    public string NewCustomUserEditorPrefsKey => _newCustomUserEditorPrefsKey;
    public string PathToSavedDataToLoadCloudEditorPrefsKey => _pathToSavedDataToLoadCloudEditorPrefsKey;
    public string IsEnableAutoSaveEditorPrefsKey => _isEnableAutoSaveEditorPrefsKey;
    public string PathToLocalAutoSaveEditorPrefsKey => _pathToLocalAutoSaveEditorPrefsKey;
}
