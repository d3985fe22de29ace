namespace Orvane.Engine;

/// <summary>What belongs to one run of a host and not to the process.</summary>
internal static class HostState
{
    public static void Reset()
    {
        Device.IsEditor = Device.IsDeveloper = Device.IsLanguageGiven = Device.AreColorsGiven = false;
        Device.IsPlaying = true;
        Device.Pretences = [];
        Device.Network = NetworkReach.Local;
        Device.ForgetId();
        Drawing.Renderer.Surround = Drawing.Color.Black;
        Screen.Reset();
        PersistentData.MadeAssets = null;
        Preferences.Store = new PreferenceStore(file: null);
        ProtectedStorage.Folder = null;
        SystemEvents.Reset();
        SystemActions.Reset();
        Network.Alias = null;
        Input.SystemKeys = null;
        NativeBridge.Reset();
        Assets.Reset();
        Terms.Reset();
    }
}
