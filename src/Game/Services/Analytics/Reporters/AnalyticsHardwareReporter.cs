using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Describes the screen and the machine, once a run.</summary>
public sealed class AnalyticsHardwareReporter
{
    private const int LongestText = 200;

    // In the order of RatioType.
    private static readonly float[] KnownRatios = [0.75f, 0.5625f, 0.4864865f, 0.46182266f];

    public AnalyticsHardwareReporter()
    {
        try
        {
            var ratio = Screen.Width / (float)Screen.Height;
            DeviceHardware.Info.LogEvent(
                Classify(ratio), Device.Model, Hardware.GraphicsDevice, Hardware.ShaderLevel, Device.SystemText, Hardware.ProcessorCount,
                Hardware.ProcessorMegahertz, Hardware.Processor, Screen.Width, Screen.Height, PlatformRecognition.ScreenSizeInInches, ratio,
                Hardware.MemoryMegabytes);
        }
        catch (Exception failure)
        {
            DeviceHardware.InfoException.LogEvent(failure.Message.GetFirst(LongestText), failure.StackTrace?.GetFirst(LongestText));
        }
    }

    public static DeviceHardware.RatioType Classify(float ratio) =>
        Array.FindIndex(KnownRatios, known => Math.Abs(known - ratio) < 0.01f) is >= 0 and var index
            ? (DeviceHardware.RatioType)index
            : DeviceHardware.RatioType.ratio_other;
}
