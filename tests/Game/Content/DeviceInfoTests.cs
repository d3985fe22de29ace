using Orvane.Engine;
using Orvane.Services.DeviceInfo;

namespace Orvane.Game.Tests.Content;

public class DeviceInfoTests
{
    private const string Amoled = """[{ "deviceName": "x", "unsafeAreaOffset": 80, "deviceHardwareIDs": ["Orvane ph"], "hasSuperAmoledDisplay": true }]""";

    [Theory]
    // The list of an earlier run, what the server answers, and whether the display counts as AMOLED in this run and the next.
    [InlineData(null, Amoled, true, true)]
    [InlineData(Amoled, null, true, true)]
    [InlineData(Amoled, "[]", false, false)]
    [InlineData(Amoled, "no list", true, true)]
    [InlineData("no list", null, false, false)]
    [InlineData("no room", Amoled, true, false)]
    public void The_newest_list_that_can_be_read_describes_the_device(string? kept, string? served, bool isAmoled, bool isAmoledLater)
    {
        using var world = new ContentWorld();
        var cache = Path.Combine(PersistentData.Folder, "devices_info.dat");
        if (kept == "no room") Directory.CreateDirectory(cache);
        else if (kept is not null) Files.Write(cache, kept);
        if (served is not null) world.Network.Answer("android_devices_info_v2.json", served);

        var service = LibraryWorld.Get<IDeviceHardwareInfo>();
        world.Host.Seconds(1);
        Assert.Equal(isAmoled, service.IsDeviceWithSuperAmoledDisplay);
        Assert.Equal((0, 0f, false), (service.GetTopUnsafeAreaOffset(), service.GetBottomUnsafeAreaOffset(), service.IsSupportingApplePencil));
        Assert.Equal(isAmoledLater, File.Exists(cache) && File.ReadAllText(cache).Contains("true"));
    }

    [Fact]
    public void What_a_developer_forces_wins_until_it_is_cleared()
    {
        using var world = new ContentWorld();
        var (service, forced) = (LibraryWorld.Get<IDeviceHardwareInfo>(), LibraryWorld.Get<IForceDeviceInfoDebug>());
        (forced.TopUnsafeAreaOffset, forced.BottomUnsafeAreaOffset, forced.IsSupportingApplePencilGen2) = (80, 40, true);
        Assert.Equal((80, 40f, true, true), (service.GetTopUnsafeAreaOffset(), service.GetBottomUnsafeAreaOffset(), service.HasTopUnsafeArea, service.IsSupportingApplePencil));

        (forced.TopUnsafeAreaOffset, forced.BottomUnsafeAreaOffset, forced.IsSupportingApplePencilGen2) = (null, null, null);
        Assert.Equal((0, 0f, false), (service.GetTopUnsafeAreaOffset(), service.GetBottomUnsafeAreaOffset(), service.IsSupportingApplePencil));
    }
}
