/*
 * Relays double taps and touch texts from a platform adapter to the subscribers of its own
 * actions. The constructor picks the adapter, wires it and registers for double taps; the
 * registration is repeated when the application resumes and when a stylus is detected. Touch texts
 * pass through unparsed, while double-tap texts become a DoubleTapSystemAction in
 * ApplePencil2DataParser.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>What the stylus plug-in of the platform reports. Its touches are texts: "pressure;altitude;azimuth;x;y".</summary>
public sealed class OrvaneApplePencil2InputProvider : OrvaneObject
{
    [Inject] private readonly IApplicationPauseInfo _applicationPauseInfo = null!;
    private bool _wasApplePencilEverConnected;

    public OrvaneApplePencil2InputProvider(bool wasApplePencilEverConnected)
    {
        _applicationPauseInfo.OnApplicationUnpauseEvent += CreateHandler(RegisterToDoubleTap);
        // Must be set before RegisterToDoubleTap runs below, which passes it to the adapter.
        _wasApplePencilEverConnected = wasApplePencilEverConnected;
        Adapter = GetApapterInstance();
        Adapter.Initialize(enableVerboseLogs: true);
        Adapter.OnDoubleTap += HandleDoubleTap;
        Adapter.OnTouchBegan += OnTouchDataBegan;
        Adapter.OnTouchesEnded += OnTouchesDataEnded;
        Adapter.OnTouchesMoved += OnTouchesDataMoved;
        Adapter.OnTouchesCancelled += OnTouchesDataCancelled;
        RegisterToDoubleTap();
    }

    public MutableAction<DoubleTapSystemAction> OnDoubleTap { get; } = new();
    public MutableAction<string> OnTouchDataBegan { get; } = new();
    public MutableAction<string> OnTouchesDataMoved { get; } = new();
    public MutableAction<string> OnTouchesDataEnded { get; } = new();
    public MutableAction<string> OnTouchesDataCancelled { get; } = new();
    private INativeApplePencil2Adapter Adapter { get; }

    public DoubleTapSystemAction GetSystemPencilDoubleTapAction() => Adapter.GetSystemDoubleTapAction();

    public bool CouldUseCustomInput() => Adapter.CouldUseCustomInput();

    /// <summary>
    /// Registers again because the constructor may have done so with false; nothing here sets the
    /// flag back.
    /// </summary>
    public void OnApplePencilDetected()
    {
        _wasApplePencilEverConnected = true;
        RegisterToDoubleTap();
    }

    /// <summary>
    /// Mirrors the constructor: each handler added there is detached here, before the adapter is
    /// disposed.
    /// </summary>
    protected override void OnDispose()
    {
        Adapter.OnDoubleTap -= HandleDoubleTap;
        Adapter.OnTouchBegan -= OnTouchDataBegan;
        Adapter.OnTouchesEnded -= OnTouchesDataEnded;
        Adapter.OnTouchesMoved -= OnTouchesDataMoved;
        Adapter.OnTouchesCancelled -= OnTouchesDataCancelled;
        Adapter.Dispose();
        base.OnDispose();
    }

    /// <summary>
    /// The order decides: a developer device gets the desktop pen even where the iOS check would
    /// match. The editor and Android get the dummy silently, other platforms get it with an error,
    /// so Adapter is never null.
    /// </summary>
    private INativeApplePencil2Adapter GetApapterInstance()
    {
        if (Device.IsDeveloper) return new DesktopPenAdapter();
        if (PlatformRecognitionNative.IsIOSMobile) return new ApplePencil2_Adapter_iOS();

        if (!PlatformRecognitionNative.IsEditor && !PlatformRecognitionNative.IsAndroidMobile)
            OVL.Error("OrvaneApplePencil2InputProvider. GetApapterInstance. Unsupported platform!");
        return new ApplePencil2_Adapter_Dummy();
    }

    private void RegisterToDoubleTap() => Adapter.TryRegisterToDoubleTapAction(_wasApplePencilEverConnected);

    private void HandleDoubleTap(string action) => OnDoubleTap.Invoke(ApplePencil2DataParser.ParseDoubleTapSystemAction(action));
}

public static class ApplePencil2DataParser
{
    public static DoubleTapSystemAction ParseDoubleTapSystemAction(string text)
    {
        // The name check comes first because Enum.Parse throws on unknown names and accepts
        // numeric text. The match is case-sensitive: "Off" is parsed, whereas "off" or "7" logs an
        // error and yields Off.
        if (Enum.GetNames<DoubleTapSystemAction>().Contains(text)) return Enum.Parse<DoubleTapSystemAction>(text);

        OVL.Error((object)"Cannot parse double tap system action!");
        return DoubleTapSystemAction.Off;
    }
}
