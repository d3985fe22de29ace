namespace Orvane.BusinessLogic;

/// <param name="ActiveState">Whether the player is asked to update at all.</param>
/// <param name="IsForceUpdateEnabled">The application cannot be used without the update.</param>
public readonly record struct ForceUpdateConfig(
    AppUpdateState ActiveState,
    bool IsForceUpdateEnabled,
    string? IOSAppId) : IConfig;

public enum AppUpdateState
{
    Disabled = 0,
    Enabled = 1,
}
