namespace Orvane.Services;

/// <summary>Whose backup a developer wants fetched in place of their own.</summary>
public sealed class DebugConsoleFallbackCloudSettings
{
    public PrefsValue<string> Debug_FallbackCloudUserID { get; } = new("Debug_FallbackCloudUserID_KEY", "");
    public PrefsValue<bool> Debug_UseDebugFallbackCloudUserID { get; } = new("Debug_UseDebugFallbackCloudUserID_KEY", false);

    public string ChooseUserID(string current) => Debug_UseDebugFallbackCloudUserID.Value ? Debug_FallbackCloudUserID.Value : current;
}
