using Orvane.Engine;

namespace Orvane.Commons;

public static class SystemInfoProvider
{
    /// <summary>The name of the operating system; of Android only what stands before the first bracket.</summary>
    public static string GetSystemInfo(bool isAndroidDevice) =>
        isAndroidDevice ? Device.SystemText.GetSubstringUntilCharacterOrEntire('(') : Device.SystemText;
}
