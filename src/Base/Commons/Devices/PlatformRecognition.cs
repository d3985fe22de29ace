using Orvane.Engine;

namespace Orvane.Commons;

public enum PlatformType
{
    Unknown = 0,
    Editor = 1,
    AndroidMobile = 2,
    IOSMobile = 3,
}

/// <summary>
/// What older code asks about the device and the build. Services take such facts from the configuration instead.
/// </summary>
public static class PlatformRecognition
{
    private const float TabletRatio = 0.75f;
    private const float PhoneRatio = 0.5625f;
    private const float LargestPhoneInInches = 6.5f;

    private static readonly string[] OldAndroids = ["API-16", "API-17", "API-18", "API-19", "API-20"];

    public static bool IsMobile => true;
    public static bool IsTablet => IsTabletRatio(Screen.Width / (float)Screen.Height);
    public static bool IsPhone => ScreenSizeInInches <= LargestPhoneInInches;
    public static float ScreenSizeInInches => Screen.Size.Length() / Screen.Dpi;

    public static bool IsTV => false;
    public static bool IsAppleDevice => false;
    public static bool IsAndroidTV => false;
    public static bool IsAppleTV => false;
    public static bool IsIOSMobile => false;
    public static bool IsEditor => false;
    public static bool IsStandaloneSystemTest => false;
    public static bool IsMacEditor => false;
    public static bool IsEditorWindows => false;
    public static bool IsEditorIOS => false;

    public static bool IsAndroidDevice => true;
    public static bool IsAndroidMobile => true;
    public static bool IsPlaying => Device.IsPlaying;
    public static IOSVersionProvider IOSVersionProvider => new();
    public static string PlatformName => "android";
    public static bool IsAndroid4x => Array.Exists(OldAndroids, Device.SystemText.Contains);
    public static PlatformType PlatformType => PlatformType.AndroidMobile;

    internal static bool IsTabletRatio(float ratio) => Math.Abs(ratio - TabletRatio) < Math.Abs(ratio - PhoneRatio);
}
