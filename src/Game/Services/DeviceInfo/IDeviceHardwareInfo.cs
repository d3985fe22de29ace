namespace Orvane.Services.DeviceInfo;

/// <summary>What layouts and input need to know about the device and that the system does not tell.</summary>
public interface IDeviceHardwareInfo
{
    bool HasTopUnsafeArea { get; }

    /// <summary>The height that a notch covers, in pixels.</summary>
    int GetTopUnsafeAreaOffset();

    float GetBottomUnsafeAreaOffset();

    /// <summary>A stylus of any generation.</summary>
    bool IsSupportingApplePencil { get; }

    /// <summary>A stylus with a double tap on its barrel.</summary>
    bool IsSupportingApplePencilGen2 { get; }

    bool IsDeviceWithSuperAmoledDisplay { get; }
}
