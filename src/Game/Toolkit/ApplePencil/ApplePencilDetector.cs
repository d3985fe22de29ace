/*
 * Waits for the first stylus touch and records it in the settings. Run starts the wait only if the
 * stylus is enabled, supported and not yet recorded; Detect then polls IsApplePencilInUse and
 * reports through OnTouch.
 */
using Orvane.Engine;
using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IApplePencilDetector"/>
[AutoRegisterUseCase]
public sealed class ApplePencilDetector : OrvaneUseCase, IApplePencilDetector
{
    [Inject] private readonly ApplePencilConfig _config;
    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;
    private bool _pencilDetected;

    public bool IsApplePencilInUse
    {
        get
        {
            for (var i = 0; i < Input.Touches.Count; i++)
                if (Input.Touches[i].Kind == TouchKind.Stylus) return true;
            return false;
        }
    }

    public void Run()
    {
        // A stylus recorded earlier needs no further detection.
        if (!_config.IsEnabled || _changeApplePencilSettings.WasApplePencilEverConnected) return;

        using var support = CreateUseCase<IApplePencilSupportInfoProvider>();
        if (support.IsApplePencilSupported()) Async.Run(Detect);
    }

    private async Task Detect()
    {
        await Async.DelayFrame();
        await Async.WaitUntil(() => _pencilDetected || IsApplePencilInUse);
        // If Run was called twice, two waits can end on the same touch; the flag lets only the
        // first one report.
        if (!_pencilDetected) OnTouch();
    }

    private void OnTouch()
    {
        OVL.Info("ApplePencilDetector. OnTouch. Apple pen detected!");
        _pencilDetected = true;
        _changeApplePencilSettings.OnApplePenDetected();
    }
}
