/*
 * Reports the device's screen, graphics, processor and memory in one event, and a failure in a
 * second one. The values are gathered by the caller and passed on unchanged.
 */
namespace Orvane.Services;

public sealed class DeviceHardware : AnalyticsCategory<DeviceHardware>
{
    /// <summary>
    /// A member enters the map as an enum value, so a sink may write out its name or its number;
    /// changing either can change the data.
    /// </summary>
    public enum RatioType
    {
        ratio_3_4 = 0,
        ratio_9_16 = 1,
        ratio_S8 = 2,
        ratio_iPhoneX = 3,
        ratio_other = 4,
    }

    public sealed class Info : AnalyticsAction<Info>
    {
        /// <summary>
        /// Keys are paired with values by name, so the order in Log is free. Callers must watch
        /// neighbours of one type: swapping processorCount and processorFrequency still compiles
        /// and sends wrong data.
        /// </summary>
        public static void LogEvent(
            RatioType ratioType,
            string model,
            string graphicsDeviceName,
            int graphicsShaderLevel,
            string operatingSystem,
            int processorCount,
            int processorFrequency,
            string processorType,
            float resolutionWidth,
            float resolutionHeight,
            float sizeInInches,
            float ratio,
            int systemMemorySize) =>
            Log(
                ("resolutionWidth", resolutionWidth),
                ("resolutionHeight", resolutionHeight),
                ("sizeInInches", sizeInInches),
                ("ratioType", ratioType),
                ("ratio", ratio),
                ("model", model),
                ("graphicsDeviceName", graphicsDeviceName),
                ("graphicsShaderLevel", graphicsShaderLevel),
                ("operatingSystem", operatingSystem),
                ("processorCount", processorCount),
                ("processorFrequency", processorFrequency),
                ("processorType", processorType),
                ("systemMemorySize", systemMemorySize));
    }

    public sealed class InfoException : AnalyticsAction<InfoException>
    {
        /// <summary>
        /// Without a stack trace the key is still sent, with null.
        /// </summary>
        public static void LogEvent(string message, string? stackTrace) => Log(("message", message), ("stackTrace", stackTrace));
    }
}
