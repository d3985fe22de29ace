/*
 * Lets a developer type a user id, switch its use on or off, and force a download of the fallback
 * cloud. Enabling the page runs OnFieldEnable through the base class, which copies the stored id
 * and switch into the entry and the button's colour. From then on the edit and button handlers
 * write each change straight to the settings.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>A user id that can be typed, and switched on in place of the real one.</summary>
public abstract class DebugUserID : OrvaneSceneObject
{
    [Field] private TextEntry inputFieldText = null!;
    [Field] private Image image = null!;

    protected TextEntry InputField => inputFieldText;

    public abstract void OnFieldEnable();

    public void SetButtonColor(bool enable) => image.Color = ConsoleColors.Of(enable);

    protected override void OnEnabled() => OnFieldEnable();
}

/// <summary>The page that fetches somebody's backup for emergencies.</summary>
public sealed class DebugConsoleFallbackCloud : DebugUserID
{
    /// <summary>
    /// Each read builds a new settings object, so a field kept in that object would be lost between
    /// calls.
    /// </summary>
    private static DebugConsoleFallbackCloudSettings Settings => new();

    public override void OnFieldEnable()
    {
        InputField.Value = Settings.Debug_FallbackCloudUserID.Value;
        SetButtonColor(Settings.Debug_UseDebugFallbackCloudUserID.Value);
    }

    public void OnUserIDEndEdit(string userID) => Settings.Debug_FallbackCloudUserID.Value = userID;

    public void OnSwitchDebugUserIDButton()
    {
        var isUsed = Settings.Debug_UseDebugFallbackCloudUserID;
        // The colour is taken from the negated old value, so it has to be set before the next line
        // flips that value.
        SetButtonColor(!isUsed.Value);
        isUsed.Value = !isUsed.Value;
    }

    public void OnForceDownloadingFallbackCloudButton()
    {
        if (Orl.Get<IDebugCloudFallbackManager>() is { } fallback) fallback.Debug_ForceDownloadingFallbackCloud();
        else OVL.Warning("The fallback cloud is switched off in this run.");
    }
}
