/*
 * Delivers the advertising id through one action, whatever the platform. Initialize picks the
 * adapter and subscribes the manager's action to the adapter's, so game code listens to the
 * manager alone. The Android adapter asks the phone, the editor's reads an id from a file that it
 * creates if needed, and the iOS one refuses the request with an exception.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The device's advertising id.</summary>
public sealed class IDFAProvider : Singleton<IDFAProvider>
{
    public MutableAction<string> OnIDFADelivered { get; } = new();
    private INativeIDFAProvider? Adapter { get; set; }

    public new void Initialize()
    {
        // GetIDFAAsync relies on this assignment without a null check, so Initialize must come
        // first.
        Adapter = GetSpecificAdapter();
        Adapter.Initialize(areDebugLogsEnabled: true);
        Adapter.OnIDFADelivered += OnIDFADelivered;
    }

    /// <summary>The id is delivered later, or never.</summary>
    public void GetIDFAAsync() => Adapter!.GetIDFAAsync();

    protected override void OnDestroyed()
    {
        Adapter?.Dispose();
        Adapter = null;
        base.OnDestroyed();
    }

    private static INativeIDFAProvider GetSpecificAdapter()
    {
        if (PlatformRecognitionNative.IsEditor) return new IDFAProvider_Adapter_Editor();
        if (PlatformRecognitionNative.IsAndroidMobile) return new IDFAProvider_Adapter_Android();
        // Any other platform throws here, which leaves the manager without an adapter.
        return PlatformRecognitionNative.IsIOSMobile ? new IDFAProvider_Adapter_iOS() : throw PlatformRecognitionNative.Unsupported();
    }
}

public interface INativeIDFAProvider : IDisposable
{
    MutableAction<string> OnIDFADelivered { get; set; }
    void Initialize(bool areDebugLogsEnabled);
    void GetIDFAAsync();
}

/// <summary>Makes up an id, once for all games of a developer.</summary>
public sealed class IDFAProvider_Adapter_Editor : INativeIDFAProvider
{
    private const string USER_IDFA_FILE_NAME = "UserIDFA.txt";

    private readonly string filesFolderPath = PersistentData.SharedTools;
    private string? userIDFA;

    public MutableAction<string> OnIDFADelivered { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) => OVL.Debug("IDFAProvider_Adapter_Editor. Initialize.");

    public void GetIDFAAsync()
    {
        var userIDFAPath = Path.Combine(filesFolderPath, USER_IDFA_FILE_NAME);
        // A new id is written only when the file is missing; later runs find it and deliver the
        // same one.
        if (!File.Exists(userIDFAPath)) Files.Write(userIDFAPath, Guid.NewGuid().ToString());
        // The file is read once per adapter, and later requests use the field, so an edit is seen
        // only by a new adapter. The id is raised before the method returns, so handlers must be
        // added first.
        OnIDFADelivered.Invoke(userIDFA ??= File.ReadAllText(userIDFAPath));
    }

    public void Dispose() => OVL.Debug("IDFAProvider_Adapter_Editor. Dispose.");
}

public sealed class IDFAProvider_Adapter_iOS : INativeIDFAProvider
{
    public MutableAction<string> OnIDFADelivered { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled) => OVL.Debug("IDFAProvider_Adapter_iOS. Initialize.");

    /// <summary>
    /// Throws at once, so a caller on iOS cannot treat it as an id that merely never comes.
    /// </summary>
    public void GetIDFAAsync() => throw new NotImplementedException("The advertising id is not read on iOS.");

    public void Dispose() => OVL.Debug("IDFAProvider_Adapter_iOS. Dispose.");
}
