/*
 * Gives the game one entry point for small requests to the system. Initialize picks an adapter for
 * the platform and keeps it until the manager is destroyed; before and after that, both views of
 * it are null. iOS has its own adapter, while the editor, Android and unsupported platforms share
 * the dummy, which only logs and answers a token request with a failure. Asking for the Android
 * API level needs no adapter.
 */
namespace Orvane.Services;

public interface ICommons
{
    /// <summary>Opens the system's settings page of this application.</summary>
    void OpenAppSettings();
}

public interface ICommonsInternal : ICommons, IDisposable
{
    void Initialize(bool areDebugLogsEnabled);
}

public interface ICommons_iOS
{
    MutableAction<UserTokenFetchResult> OnFetchUserTokenEnded { get; set; }

    /// <summary>Asks for the token of the player's account in the platform's cloud.</summary>
    void FetchUserToken();
}

public sealed record UserTokenFetchResult(bool Success, string UserToken, string ErrorMessage)
{
    // The token must not get into a log.
    public override string ToString() => Success ? "Success" : ErrorMessage;
}

/// <summary>The small things that the system is asked for, which have no plug-in of their own.</summary>
public sealed class CommonsManager : Singleton<CommonsManager>
{
    private ICommonsInternal? adapter;

    public ICommons? Universal => adapter;
    /// <summary>
    /// The dummy implements this interface too, so a value that is not null does not prove that the
    /// game runs on iOS.
    /// </summary>
    public ICommons_iOS? iOS_Specific => adapter as ICommons_iOS;

    public static int GetAndroidAPILevel()
    {
        // Checked before the Java class is touched, since only Android has it. Callers elsewhere
        // must be ready for the exception.
        if (!PlatformRecognitionNative.IsAndroidMobile) throw new PlatformNotSupportedException("Wrong platform, it is not Android");

        using var version = BridgeHelper_Android.CreateBridgeJavaClass("android.os.Build$VERSION");
        return version.Get<int>("SDK_INT");
    }

    public new void Initialize()
    {
        adapter = GetCommonsAdapter();
        adapter.Initialize(areDebugLogsEnabled: false);
    }

    protected override void OnDestroyed()
    {
        // The null checks let a manager be destroyed that was never initialized.
        adapter?.Dispose();
        adapter = null;
        base.OnDestroyed();
    }

    private ICommonsInternal GetCommonsAdapter()
    {
        if (PlatformRecognitionNative.IsIOSMobile) return new Commons_Adapter_iOS();

        // An unsupported platform is logged as an error but does not throw: it gets the dummy,
        // like the editor.
        if (!PlatformRecognitionNative.IsEditor && !PlatformRecognitionNative.IsAndroidMobile)
            OVL.Error("CommonsManager. GetCommonsAdapter. Unsupported platform!");
        return new Commons_Adapter_Dummy();
    }
}

public sealed class Commons_Adapter_Dummy : ICommonsInternal, ICommons_iOS
{
    public MutableAction<UserTokenFetchResult> OnFetchUserTokenEnded { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) => OVL.Debug("Commons_Adapter_Dummy. Initialize.");

    public void OpenAppSettings() => OVL.Debug("Commons_Adapter_Dummy. OpenAppSettings.");

    public void FetchUserToken()
    {
        OVL.Debug("Commons_Adapter_Dummy. FetchUserToken. Run in Editor.");
        // The failure is raised inside the call, so a handler must be added before asking.
        OnFetchUserTokenEnded.Invoke(new UserTokenFetchResult(false, "", "The fetch of the user token is mocked in the editor."));
    }

    public void Dispose() => OVL.Debug("Commons_Adapter_Dummy. Dispose.");
}
