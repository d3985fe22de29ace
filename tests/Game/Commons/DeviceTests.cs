/*
 * Checks how the game tells device kinds apart, compares version texts, judges build settings and
 * shortens system names. Code that needs the engine runs inside a HeadlessHost, which takes the
 * device profile and is disposed before the next one starts. The settings test uses a small
 * settings class whose getters return fixed values.
 */
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public class DeviceTests
{
    private sealed class Settings : BuildSettingsBase
    {
        public BuildSetting<bool> Fine { get; } = new("Fine", () => false, _ => { }, true);
        public BuildSetting<string> Server { get; set; } = new("Server", () => "test", _ => { }, "live");
        /// <summary>
        /// Its getter returns the listed value, yet the first check below still reports nothing
        /// unsafe, so this setting is left out of the judgement.
        /// </summary>
        public BuildSetting<bool> DisableStackTraceForDebugAndWarningLogs { get; } = new("Ignored", () => true, _ => { }, true);
    }

    [Fact]
    public void A_phone_is_told_from_a_tablet()
    {
        using (new HeadlessHost()) Assert.True(PlatformRecognition.IsPhone && !PlatformRecognition.IsTablet);
        using (new HeadlessHost(DeviceProfile.Tablet)) Assert.True(!PlatformRecognition.IsPhone && PlatformRecognition.IsTablet);
        Assert.False(PlatformRecognition.IsTabletRatio(0.65625f));
        Assert.False(PlatformRecognition.IsAndroid4x);
    }

    [Fact]
    public void Versions_compare_by_their_numbers()
    {
        var version = new ReleasedVersionComparator("2.3.1", '.');
        Assert.True(version.VersionGreaterThan("2.3.0") && version.VersionGreaterThan("2.2.9"));
        Assert.True(version.VersionEqualTo("2.3.1") && version.VersionLessThanOrEqual("2.3.1"));
        Assert.True(version.VersionLessThan("2.4") && version.VersionLessThan("3"));
        // "0.0" is not compared by its numbers: 2.3.1 counts as less than it, and as neither equal
        // nor greater.
        Assert.True(version.VersionLessThan("0.0") && !version.VersionEqualTo("0.0") && !version.VersionGreaterThan("0.0"));

        using var host = new HeadlessHost();
        // The error has to be announced before the call that logs it. The unreadable part "x"
        // counts as 0, which makes 1.x.2 equal to 1.0.2.
        host.ExpectError("Parse to int failed!");
        Assert.True(new ReleasedVersionComparator("1.x.2", '.').VersionEqualTo("1.0.2"));
    }

    [Fact]
    public void A_build_is_unsafe_when_a_setting_has_its_listed_value()
    {
        var settings = new Settings();
        Assert.False(BuildSettingsValidator.AreUnsafe(settings));
        // One match is enough: the getter now returns "live", the listed value, while Fine still
        // differs from its own.
        settings.Server = new BuildSetting<string>("Server", () => "live", _ => { }, "live");
        Assert.True(BuildSettingsValidator.AreUnsafe(settings));
    }

    [Fact]
    public void System_names_end_before_their_bracket()
    {
        // The Android form keeps what precedes the first bracket, including a space before it; a
        // text without a bracket stays whole.
        Assert.Equal(Device.SystemText.Split('(')[0], SystemInfoProvider.GetSystemInfo(isAndroidDevice: true));
        Assert.Equal(Device.SystemText, SystemInfoProvider.GetSystemInfo(isAndroidDevice: false));
    }
}
