/*
 * Defines the storage of saved games and chooses its implementation. The factory returns the
 * file-based adapter in the editor, the games service on Android and the disabled adapter
 * elsewhere. Callers always get an object, and learn from the callbacks whether it can do
 * anything.
 */
namespace Orvane.Services;

/// <summary>The platform's own storage of saved games, and the account that it belongs to.</summary>
public interface INativeCloud : IDisposable
{
    void InitializeAndAuthenticate(OnInitializationAndAuthenticationEndedDelegate onEnded);
    void Load(OnLoadingEndedDelegate onEnded);
    void Save(string data, OnSavingEndedDelegate onEnded);

    /// <summary>None until the sign-in has succeeded.</summary>
    string? GetUserToken();
}

public sealed class NativeCloudAdaptersFactory
{
    public INativeCloud Build()
    {
        if (PlatformRecognitionNative.IsEditor) return new EditorNativeCloudAdapter();
        if (PlatformRecognitionNative.IsAndroidMobile) return new AndroidGooglePlayGamesNativeCloudAdapter();

        // iOS gets the disabled adapter without an error; other platforms that reach this line are
        // logged.
        if (!PlatformRecognitionNative.IsIOSMobile) OVL.Error((object)"Unsupported platform!");
        return new DisabledNativeCloudAdapter();
    }
}

/// <summary>
/// Answers each request with failure, and does so before the call returns, so callers must be ready
/// for a callback at once.
/// </summary>
public sealed class DisabledNativeCloudAdapter : INativeCloud
{
    public void InitializeAndAuthenticate(OnInitializationAndAuthenticationEndedDelegate onEnded) => onEnded(false);

    public void Load(OnLoadingEndedDelegate onEnded) => onEnded(false, null, "");

    public void Save(string data, OnSavingEndedDelegate onEnded) => onEnded(false);

    public string? GetUserToken() => null;

    public void Dispose() { }
}
