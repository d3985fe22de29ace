/*
 * Keeps a developer's overrides of device facts in preferences, one integer for each fact, and
 * hands them out as nullable values, where null means that nothing is forced. One manager
 * implements both the read-only and the settable interface, so a value set through one is seen
 * through the other. The two offsets are converted in their own properties; the three flags share
 * Read and Write.
 */
namespace Orvane.Services.DeviceInfo;

/// <summary>Facts that a developer has set in place of the true ones.</summary>
public interface IForceDeviceInfo
{
    int? TopUnsafeAreaOffset { get; }
    float? BottomUnsafeAreaOffset { get; }
    bool? IsSupportingApplePencil { get; }
    bool? IsSupportingApplePencilGen2 { get; }
    bool? IsDeviceWithSuperAmoledDisplay { get; }
}

/// <inheritdoc cref="IForceDeviceInfo"/>
public interface IForceDeviceInfoDebug
{
    int? TopUnsafeAreaOffset { get; set; }
    float? BottomUnsafeAreaOffset { get; set; }
    bool? IsSupportingApplePencil { get; set; }
    bool? IsSupportingApplePencilGen2 { get; set; }
    bool? IsDeviceWithSuperAmoledDisplay { get; set; }
}

/// <inheritdoc cref="IForceDeviceInfo"/>
[AutoRegister]
public class ForceDeviceInfoManager : OrvaneObject, IForceDeviceInfo, IForceDeviceInfoDebug
{
    /// <summary>
    /// An integer preference cannot hold null, so this number takes its place. It must stay outside
    /// the values that can be forced, which start at 0.
    /// </summary>
    private const int NotForced = -1;
    private const int Hundredths = 100;

    private readonly PrefsValue<int> _topOffset = new("ForceDeviceInfo_TopUnsafeAreaOffset", NotForced);
    private readonly PrefsValue<int> _bottomOffset = new("ForceDeviceInfo_BottomUnsafeAreaOffset", NotForced);
    private readonly PrefsValue<int> _applePencil = new("ForceDeviceInfo_ApplePencil", NotForced);
    private readonly PrefsValue<int> _applePencilGen2 = new("ForceDeviceInfo_ApplePencilGen2", NotForced);
    private readonly PrefsValue<int> _superAmoled = new("ForceDeviceInfo_SuperAmoled", NotForced);

    public int? TopUnsafeAreaOffset
    {
        // Zero is a forced offset too; only a negative number reads as null.
        get => _topOffset.Value >= 0 ? _topOffset.Value : null;
        set => _topOffset.Value = value ?? NotForced;
    }

    public float? BottomUnsafeAreaOffset
    {
        get => _bottomOffset.Value >= 0 ? _bottomOffset.Value / (float)Hundredths : null;
        // Stored in whole hundredths, and the cast cuts the rest off: 0.129 is kept as 12 and
        // reads back as 0.12.
        set => _bottomOffset.Value = value is { } offset ? (int)(offset * Hundredths) : NotForced;
    }

    public bool? IsSupportingApplePencil { get => Read(_applePencil); set => Write(_applePencil, value); }
    public bool? IsSupportingApplePencilGen2 { get => Read(_applePencilGen2); set => Write(_applePencilGen2, value); }
    public bool? IsDeviceWithSuperAmoledDisplay { get => Read(_superAmoled); set => Write(_superAmoled, value); }

    /// <summary>
    /// Numbers other than 0 and 1 read as null, NotForced among them.
    /// </summary>
    private static bool? Read(PrefsValue<int> preference) => preference.Value switch { 0 => false, 1 => true, _ => null };

    private static void Write(PrefsValue<int> preference, bool? value) => preference.Value = value switch { false => 0, true => 1, null => NotForced };
}
