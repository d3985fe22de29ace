using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The platform as the plug-ins see it, which start before the configuration.</summary>
public static class PlatformRecognitionNative
{
    public static bool IsEditor => Device.IsEditor;
    public static bool IsMobile => IsAndroidMobile || IsIOSMobile;
    public static bool IsAndroidMobile => !IsEditor;
    public static bool IsAndroidDevice => IsAndroidMobile;
    public static bool IsIOSMobile => false;

    /// <summary>Logs that a plug-in has no adapter for this platform, and gives the failure to throw.</summary>
    public static PlatformNotSupportedException Unsupported()
    {
        OVL.Error((object)"Unsupported platform!");
        return new PlatformNotSupportedException();
    }
}
