/*
 * Creates the haptics, two-finger and hover objects around one shared ApplePencilControllerNative
 * and publishes them by interface. OnStart has to run before AddInterfaces, which takes the fields
 * as non-null. OnStop tears everything down again.
 */
namespace Orvane.Toolkit;

/// <summary>Offers what a stylus can do besides touching.</summary>
[AutoRegister]
public sealed class ApplePencilControllerService : OrvaneService
{
    private ApplePencilControllerNative? _pencilNative;
    private PencilHaptics? _haptics;
    private HoverInfoProvider? _hoverInfoProvider;
    private NativeTwoFingerInputProvider? _twoFingerInputProvider;

    /// <summary>
    /// Has to name the same interfaces that AddInterfaces registers.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IPencilHaptics), typeof(INativeTouch), typeof(IHoverInformation)];

    protected override void OnStart()
    {
        _pencilNative = new ApplePencilControllerNative();
        _haptics = new PencilHaptics(_pencilNative);
        _twoFingerInputProvider = new NativeTwoFingerInputProvider(_pencilNative);
        _hoverInfoProvider = new HoverInfoProvider(_pencilNative);
    }

    protected override void AddInterfaces()
    {
        Orl.AddInterface<IPencilHaptics>(_haptics!);
        Orl.AddInterface<INativeTouch>(_twoFingerInputProvider!);
        Orl.AddInterface<IHoverInformation>(_hoverInfoProvider!);
    }

    /// <summary>
    /// The three users go before the native object they share. Clearing the fields makes a second
    /// call do nothing.
    /// </summary>
    protected override void OnStop()
    {
        _hoverInfoProvider?.Dispose();
        _twoFingerInputProvider?.Dispose();
        _haptics?.Dispose();
        _pencilNative?.Dispose();
        _hoverInfoProvider = null;
        _twoFingerInputProvider = null;
        _haptics = null;
        _pencilNative = null;
    }
}
