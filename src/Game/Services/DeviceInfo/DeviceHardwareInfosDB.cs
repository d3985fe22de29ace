using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.DeviceInfo;

/// <summary>The devices of one platform. The first entry that fits a device counts.</summary>
public abstract class DeviceHardwareInfosDB<T> : DataAsset where T : DeviceHardwareInfo, new()
{
    [Field] private List<T> deviceHardwareInfos = [];

    public List<T> DeviceHardwareInfos => deviceHardwareInfos;

    public void Initialize(JsonNode json) => deviceHardwareInfos = [.. json.AsArray.Select(entry =>
    {
        var info = new T();
        info.FromJson(entry);
        return info;
    })];
}

public sealed class IOSDeviceHardwareInfosDB : DeviceHardwareInfosDB<IOSDeviceHardwareInfo>;

public sealed class AndroidDeviceHardwareInfosDB : DeviceHardwareInfosDB<AndroidDeviceHardwareInfo>;
