namespace Orvane.Engine.Tests.Platform;

public class SystemEventsTests
{
    [Fact]
    public void A_link_is_kept_before_it_is_told_and_one_failing_listener_stops_no_other()
    {
        using var host = new HeadlessHost();
        SystemEvents.LaunchLink = "orvane://first";
        Assert.Equal("orvane://first", SystemEvents.LastLink);
        string? heard = null;
        SystemEvents.LinkArrived += _ => throw new InvalidOperationException("on purpose");
        SystemEvents.LinkArrived += _ => heard = SystemEvents.LastLink;

        host.ExpectError("on purpose");
        SystemEvents.TellLink("orvane://second");

        Assert.Equal(("orvane://second", "orvane://first"), (heard, SystemEvents.LaunchLink));
    }
}
