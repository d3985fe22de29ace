using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

[AutoRegister]
public sealed class OrvaneShareService : GenericOrvaneService<OrvaneShareManager>
{
    public OrvaneShareService(Node parent) : base(parent, "AppDependencies/OrvaneShareManager") { }

    public override Type[] Interfaces { get; } = [typeof(IShareManager)];

    protected override void Initialize() => Service!.Init();
}

/// <inheritdoc cref="IShareManager"/>
public sealed class OrvaneShareManager : OrvaneSceneObject, IShareManager
{
    public MutableAction OnImageWithTextShared { get; } = new();
    public MutableAction OnTextShared { get; } = new();
    public MutableAction OnShareEnded { get; } = new();
    private INativeShareAdapter Adapter { get; set; } = null!;

    public void Init()
    {
        Adapter = GetNativeShareInstance();
        Adapter.Initialize(enableDebugLogs: true);
        Adapter.OnImageWithTextShared += OnImageWithTextShared;
        Adapter.OnTextShared += OnTextShared;
        Adapter.OnShareEnded += OnShareEnded;
    }

    public void ShareImageWithText(Texture image, string text, Action? onShareEnd) => Adapter.ShareImageWithText(image, text, onShareEnd);

    public Task ShareImageWithTextAsync(Texture image, string text) => WaitForEnd(onEnded => Adapter.ShareImageWithText(image, text, onEnded));

    public Task ShareImageWithHashTagAsync(Texture image, string hashTag) => WaitForEnd(onEnded => Adapter.ShareImageWithHashTag(image, hashTag, onEnded));

    public bool IsShareAvailableToFacebook() => Adapter.IsFacebookAppInstalled();

    public void ShareText(string text) => Adapter.ShareText(text, onShareEnded: null);

    public Task ShareTextAsync(string text) => WaitForEnd(onEnded => Adapter.ShareText(text, onEnded));

    protected override void OnDestroyed()
    {
        if (Adapter is not null)
        {
            Adapter.OnImageWithTextShared -= OnImageWithTextShared;
            Adapter.OnTextShared -= OnTextShared;
            Adapter.OnShareEnded -= OnShareEnded;
            Adapter.Dispose();
        }

        base.OnDestroyed();
    }

    private INativeShareAdapter GetNativeShareInstance()
    {
        if (PlatformRecognitionNative.IsEditor) return new Share_Adapter_Dummy();
        if (PlatformRecognitionNative.IsAndroidDevice) return new Share_Adapter_Android();
        if (PlatformRecognitionNative.IsIOSMobile) return new Share_Adapter_iOS();

        OVL.Error("OrvaneShareManager. GetNativeShareInstance. Unsupported platform!");
        return new Share_Adapter_Dummy();
    }

    private Task WaitForEnd(Action<Action> share)
    {
        var ended = new AsyncTrigger();
        share(ended.Invoke);
        return Async.WaitFor(ended);
    }
}
