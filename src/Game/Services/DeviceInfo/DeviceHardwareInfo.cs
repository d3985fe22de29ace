using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.DeviceInfo;

public enum ApplePencilGeneration
{
    FirstGen = 0,
    SecondGen = 1,
}

public interface IDeviceInfoJsonable
{
    JsonObject ToJson();
    void FromJson(JsonNode json);
}

/// <summary>What the makers know about a device. The names of the fields are those of the downloaded lists.</summary>
public abstract class DeviceHardwareInfo : IDeviceInfoJsonable
{
    [Field] public string deviceName = "";

    /// <summary>The height that the device covers at the top, in layout units.</summary>
    [Field] public int unsafeAreaOffset;

    [Field] public List<string> deviceHardwareIDs = [];

    public virtual JsonObject ToJson()
    {
        var ids = new JsonArray();
        foreach (var id in deviceHardwareIDs) ids.Add(id);
        return new JsonObject { [nameof(deviceName)] = deviceName, [nameof(unsafeAreaOffset)] = unsafeAreaOffset, [nameof(deviceHardwareIDs)] = ids };
    }

    public virtual void FromJson(JsonNode json)
    {
        deviceName = json[nameof(deviceName)].Value;
        unsafeAreaOffset = json[nameof(unsafeAreaOffset)].AsInt;
        deviceHardwareIDs = [.. json[nameof(deviceHardwareIDs)].Children.Select(id => id.Value)];
    }
}

public sealed class AndroidDeviceHardwareInfo : DeviceHardwareInfo
{
    [Field] public bool hasSuperAmoledDisplay;

    public override JsonObject ToJson()
    {
        var json = base.ToJson();
        json[nameof(hasSuperAmoledDisplay)] = hasSuperAmoledDisplay;
        return json;
    }

    public override void FromJson(JsonNode json)
    {
        hasSuperAmoledDisplay = json[nameof(hasSuperAmoledDisplay)].AsBool;
        base.FromJson(json);
    }
}

public sealed class IOSDeviceHardwareInfo : DeviceHardwareInfo
{
    private const string GenerationKey = "applePencilGeneration";

    [Field] public bool hasHomeIndicator;
    [Field] public bool supportsApplePencil;
    [Field] public ApplePencilGeneration generation;

    public override JsonObject ToJson()
    {
        var json = base.ToJson();
        json[nameof(hasHomeIndicator)] = hasHomeIndicator;
        json[nameof(supportsApplePencil)] = supportsApplePencil;
        if (supportsApplePencil) json[GenerationKey] = generation.ToString();
        return json;
    }

    public override void FromJson(JsonNode json)
    {
        hasHomeIndicator = json[nameof(hasHomeIndicator)].AsBool;
        supportsApplePencil = json[nameof(supportsApplePencil)].AsBool;
        if (supportsApplePencil && Enum.TryParse<ApplePencilGeneration>(json[GenerationKey].Value, out var known)) generation = known;
        base.FromJson(json);
    }
}
