using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The platform as the plug-ins see it, which start before the configuration.</summary>
public static class PlatformRecognitionNative
{
    public static bool IsEditor => Device.IsEditor;
    public static bool IsMobile => IsAndroidMobile || IsIOSMobile;
    public static bool IsAndroidMobile => !IsEditor;
    public static bool IsAndroidDevice => IsAndroidMobile;
    public static bool IsIOSMobile => false;
}
