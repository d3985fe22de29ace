/*
 * Passes on three platform flags from the device recognition, asking it at each read.
 */
namespace Orvane.Configuration;

public sealed class PlatformRecognitionProvider(IDeviceRecognition deviceRecognition)
{
    public bool IsEditor => deviceRecognition.Platform.IsEditor;
    public bool IsAndroidMobile => deviceRecognition.Platform.IsAndroidDevice;
    public bool IsIOSMobile => deviceRecognition.Platform.IsAppleDevice;
}
