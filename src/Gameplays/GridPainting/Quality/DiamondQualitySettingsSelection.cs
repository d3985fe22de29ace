namespace Orvane.Gameplays.GridPainting;

public enum DiamondQualitySettings { VeryLow = 0, Low = 1, Standard = 2 }

/// <summary>Chooses the level of quality by what the device is made of.</summary>
[AutoRegisterUseCase]
public sealed class DiamondQualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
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

    private static readonly string[] _midTier = ["iPhone8", "iPhone9", "iPhone10", "iPad8", "iPad9", "iPad Air2", "iPad mini4"];

    [LogEvent("QualityLevel", "Selected", ["level"])]
    public OrvaneEventSource<int> OnQualityLevelSelected { get; set; } = new();

    public void SelectQuality()
    {
        using var hardware = CreateUseCase<IHardwareInfo>();
        var level = Choose(hardware);
        OnQualityLevelSelected.Invoke((int)level);
        OVL.Info((hardware.IsIOS ? "QualityLevel Diamond selected iOS: " : "QualityLevel Diamond selected Android: ") + level);
        Quality.Level = (int)level;
    }

    public static DiamondQualitySettings Choose(IHardwareInfo hardware)
    {
        var (memory, graphics) = (hardware.SystemMemorySize, hardware.SystemGraphicMemorySize);
        var isWeak = Names(hardware.ProcessorType, _badCpUs) || Names(hardware.GraphicDeviceName, _badGpUs)
            || hardware is { ScreenWidth: <= 1280, ScreenHeight: <= 720 };
        var (isVeryLow, isLow) = hardware.IsIOS
            ? (memory < 2000 || graphics < 500 || Names(hardware.DeviceModel, _lowEndDevices),
                memory < 3000 || graphics < 1000 || Names(hardware.DeviceModel, _midTier))
            : (memory < 4000 || graphics < 1500 || hardware.MaxTextureSize < 2048, memory < 5000 || graphics < 2000);
        return isWeak || isVeryLow ? DiamondQualitySettings.VeryLow : isLow ? DiamondQualitySettings.Low : DiamondQualitySettings.Standard;

        static bool Names(string text, string[] names) => names.Any(name => text.Contains(name, StringComparison.OrdinalIgnoreCase));
    }
}
