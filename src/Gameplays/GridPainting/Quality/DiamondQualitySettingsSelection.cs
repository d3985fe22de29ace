/*
 * Sorts a device into one of three quality levels and applies the result to the engine.
 * SelectQuality asks the rules for iOS or Android, reports the level as an event and in the log,
 * and then sets it. Both sets of rules first look for a single weakness that forces VeryLow, using
 * the shared IsWeak with their own memory limits, and then tell Low from Standard by higher
 * limits.
 */
namespace Orvane.Gameplays.GridPainting;

/// <summary>
/// The numbers are what the event reports and what Quality.Level receives, so changing them changes
/// both.
/// </summary>
public enum DiamondQualitySettings { VeryLow = 0, Low = 1, Standard = 2 }

/// <summary>Chooses the level of quality by what the device is made of.</summary>
[AutoRegisterUseCase]
public sealed class DiamondQualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
    /// <summary>
    /// Matched as parts of the reported name, regardless of case, as are the lists below.
    /// </summary>
    private static readonly string[] _badCpUs =
    [
        "mt6580", "mt6735", "mt6737", "mt6753", "mt6761", "mt6762", "snapdragon 410", "snapdragon 425", "snapdragon 429", "snapdragon 430",
        "snapdragon 439", "snapdragon 450", "sc7731", "sc9863",
    ];

    private static readonly string[] _badGpUs =
    [
        "mali-400", "mali-450", "mali-t720", "mali-t760", "mali-g31", "adreno 306", "adreno 308", "adreno 330", "adreno 405", "adreno 505",
        "powervr sgx", "powervr ge8100", "powervr ge8300",
    ];

    private static readonly string[] _lowEndDevices =
        ["iPhone5", "iPhone6", "iPhone7", "iPhone8,4", "iPad4", "iPad5", "iPad6", "iPad7,5", "iPad7,6", "iPad7,11", "iPod7", "iPod9"];

    /// <summary>
    /// Entries may overlap with the low-end list, which is tested first: iPhone8,4 is on both and
    /// gets VeryLow, while iPhone8,1 is only here and gets Low at best.
    /// </summary>
    private static readonly string[] _midTier = ["iPhone8", "iPhone9", "iPhone10", "iPad8", "iPad9", "iPad Air2", "iPad mini4"];

    [LogEvent("QualityLevel", "Selected", ["level"])]
    public OrvaneEventSource<int> OnQualityLevelSelected { get; set; } = new();

    public void SelectQuality()
    {
        using var hardware = CreateUseCase<IHardwareInfo>();
        var level = hardware.IsIOS ? SelectQualityForIOS(hardware) : SelectQualityForAndroid(hardware);
        OnQualityLevelSelected.Invoke((int)level);
        OVL.Info((hardware.IsIOS ? "QualityLevel Diamond selected iOS: " : "QualityLevel Diamond selected Android: ") + level);
        Quality.Level = (int)level;
    }

    public DiamondQualitySettings SelectQualityForAndroid(IHardwareInfo hardware)
    {
        var (memory, graphics, hasSmallTextures) = (hardware.SystemMemorySize, hardware.SystemGraphicMemorySize, hardware.MaxTextureSize < 2048);
        // IsWeak has to stand before the texture check, because it fills in the reason that the
        // log needs even when small textures alone decide.
        if (IsWeak(hardware, leastMemory: 4000, leastGraphics: 1500, out var reason) || hasSmallTextures)
        {
            OVL.Info($"{reason} weekGPU?: {HasBadGpu(hardware)}, maxTextureSizeLow?: {hasSmallTextures},");
            return DiamondQualitySettings.VeryLow;
        }

        // Both limits must be met. With no other weakness, 5000 and 2000 give Standard, 4500 and
        // 2000 give Low, and 3999 was already VeryLow above.
        if (memory >= 5000 && graphics >= 2000) return DiamondQualitySettings.Standard;
        OVL.Info($"QualityLevel selected: Low, reason: memory<5000?: {memory < 5000}, graphic<2000?: {graphics < 2000}");
        return DiamondQualitySettings.Low;
    }

    public DiamondQualitySettings SelectQualityForIOS(IHardwareInfo hardware)
    {
        var (isLowTier, isMidTier) = (Names(hardware.DeviceModel, _lowEndDevices), Names(hardware.DeviceModel, _midTier));
        if (IsWeak(hardware, leastMemory: 2000, leastGraphics: 500, out var reason) || isLowTier)
        {
            OVL.Info($"{reason} weekGPU?: {HasBadGpu(hardware)}  lowTierDevice?: {isLowTier}, midTierDevice?: {isMidTier}");
            return DiamondQualitySettings.VeryLow;
        }

        // A mid-tier model stays at Low however much memory it has; other models need at least
        // 3000 and 1000 for Standard.
        var isLow = isMidTier || hardware.SystemMemorySize < 3000 || hardware.SystemGraphicMemorySize < 1000;
        return isLow ? DiamondQualitySettings.Low : DiamondQualitySettings.Standard;
    }

    private static bool IsWeak(IHardwareInfo hardware, int leastMemory, int leastGraphics, out string reason)
    {
        // A screen is small only if both limits hold: 1280 by 720 is, 1280 by 800 is not.
        var (isSmall, hasBadCpu) = (hardware is { ScreenWidth: <= 1280, ScreenHeight: <= 720 }, Names(hardware.ProcessorType, _badCpUs));
        var (lacksMemory, lacksGraphics) = (hardware.SystemMemorySize < leastMemory, hardware.SystemGraphicMemorySize < leastGraphics);
        reason = $"QualityLevel selected: VeryLow, reason: low res?: {isSmall}, lowVRAM?: {lacksGraphics}, lowRAM?: {lacksMemory}, weekCPU?: {hasBadCpu},";
        // One weakness is enough. The graphics chip is not part of the reason text, so both
        // callers add it to their own log line.
        return isSmall || hasBadCpu || lacksMemory || lacksGraphics || HasBadGpu(hardware);
    }

    private static bool HasBadGpu(IHardwareInfo hardware) => Names(hardware.GraphicDeviceName, _badGpUs);

    private static bool Names(string text, string[] names) => names.Any(name => text.Contains(name, StringComparison.OrdinalIgnoreCase));
}
