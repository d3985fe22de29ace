using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.DeviceInfo;

public interface IDeviceHardwareInfosDBProvider
{
    IOSDeviceHardwareInfosDB IosDB { get; }
    AndroidDeviceHardwareInfosDB AndroidDB { get; }
}

/// <inheritdoc cref="IDeviceHardwareInfosDBProvider"/>
/// <remarks>The lists come with the program, from an earlier run or from the server, whichever is the newest.</remarks>
[AutoRegister(AutoStart.Enable)]
[LogModule("DeviceHardwareInfo")]
public class DeviceHardwareInfosDBProvider : OrvaneObject, IDeviceHardwareInfosDBProvider
{
    private const float DownloadTimeout = 5;
    private const int DownloadRetries = 3;
    private const string CacheFile = "devices_info.dat";

    [Inject] private readonly DeviceInfoConfig _config;
    private readonly ITextFileAccess _cache = new TextFileAccess(CacheFile);

    public DeviceHardwareInfosDBProvider()
    {
        IosDB = Assets.Need<IOSDeviceHardwareInfosDB>("DBs/IOSDeviceHardwareInfosDB");
        AndroidDB = Assets.Need<AndroidDeviceHardwareInfosDB>("DBs/AndroidDeviceHardwareInfosDB");
        if (!_config.IsAndroidDevice && !_config.IsAppleDevice) return;

        Async.Run(DownloadFreshDB);
        LoadCachedData();
        CheckDevice();
    }

    [LogEvent("DeviceHardwareInfo", "MissingDeviceIdDetected", ["platform", "deviceId"])]
    public OrvaneEventSource<string, string> OnMissingDeviceIdDetected { get; set; } = new();

    [LogEvent("DeviceHardwareInfo", "DeviceIdFound", ["deviceId"])]
    public OrvaneEventSource<string> OnDeviceIdFound { get; set; } = new();

    public IOSDeviceHardwareInfosDB IosDB { get; private set; }
    public AndroidDeviceHardwareInfosDB AndroidDB { get; private set; }

    private string PlatformLabel => _config.IsAndroidDevice ? "Android" : "iOS";

    private async Task DownloadFreshDB()
    {
        var address = $"{_config.DeviceInfoBaseUrl}/{(_config.IsAndroidDevice ? "android" : "ios")}{_config.DeviceInfoFileSuffix}";
        var response = await Async.WaitFor(new WebRequest(address) { Timeout = DownloadTimeout, Retries = DownloadRetries }.Send(Async.CancellationToken));
        var isList = JsonNode.TryParse(response.Text, out var json) && json.IsArray;
        if (!response.IsSuccess || !isList)
        {
            var error = response.IsSuccess ? "The answer is no list of devices." : response.Error;
            OVL.Error($"DeviceHardwareInfosDBProvider DownloadFreshDB. {PlatformLabel}. Error while downloading device info file! Error message: {error}");
            return;
        }

        OVL.Debug($"DeviceHardwareInfosDBProvider DownloadFreshDB. {PlatformLabel}. Downloaded device info file!");
        Use(json);
        _cache.TrySave(response.Text);
    }

    private void LoadCachedData()
    {
        if (_cache.TryLoad() is not { Length: > 0 } text) return;

        if (!JsonNode.TryParse(text, out var json) || !json.IsArray)
        {
            OVL.Error($"The kept list of devices cannot be read and is deleted: {CacheFile}");
            File.Delete(Path.Combine(PersistentData.Folder, CacheFile));
        }
        else Use(json);
    }

    private void Use(JsonNode devices)
    {
        if (_config.IsAndroidDevice)
        {
            AndroidDB = new AndroidDeviceHardwareInfosDB();
            AndroidDB.Initialize(devices);
        }
        else
        {
            IosDB = new IOSDeviceHardwareInfosDB();
            IosDB.Initialize(devices);
        }
    }

    private void CheckDevice()
    {
        OVL.Info($"DeviceModel: {Device.Model}, Platform: {PlatformLabel}, "
            + $"IsApple: {_config.IsAppleDevice}, IsAndroid: {_config.IsAndroidDevice}, IsEditor: {_config.IsEditor}");
        if (_config.IsAndroidDevice ? !IsAndroidDeviceKnown() : !IsAppleDeviceKnown()) OnMissingDeviceIdDetected.Invoke(PlatformLabel, Device.Model);
        else OnDeviceIdFound.Invoke(Device.Model);
    }

    private bool IsAndroidDeviceKnown()
    {
        if (AndroidDB.DeviceHardwareInfos.Find(IsThisDevice) is not { } device) return false;

        OVL.Info($"Found in DB: SuperAmoled: {device.hasSuperAmoledDisplay}");
        return true;
    }

    private bool IsAppleDeviceKnown()
    {
        if (IosDB.DeviceHardwareInfos.Find(IsThisDevice) is not { } device)
        {
            OVL.Fatal($"Device ID {Device.Model} not found in iOS device hardware infos DB!");
            return false;
        }

        OVL.Info($"Found in DB: UnsafeAreaOffset: {device.unsafeAreaOffset}, HomeIndicator: {device.hasHomeIndicator}, "
            + $"ApplePencil: {device.supportsApplePencil}, Generation: {device.generation}");
        return true;
    }

    private static bool IsThisDevice(DeviceHardwareInfo device) => device.deviceHardwareIDs.Contains(Device.Model);
}
