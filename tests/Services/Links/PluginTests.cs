using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Services.Tests;

public class PluginTests
{
    [Fact]
    public void A_callback_reaches_its_bridge_only_when_it_is_whole_and_the_bridge_still_lives()
    {
        using var world = new LinksWorld();
        var plugin = new Ids();
        NativeBridge.Register("com.orvanedale.orvanenative.aidprovider.AIDProvider_Bridge", plugin);
        var bridge = new IDFAProvider_Bridge_Android(areDebugLogsEnabled: false);
        List<string> heard = [];
        bridge.OnIDFADelivered.Add(heard.Add);

        Send(plugin.Guid, "onIdProvided", """{"AID":"one"}""");
        Send(plugin.Guid, "onIdProvided", "{}");
        Send(plugin.Guid, "onOther", """{"AID":"two"}""");
        Send("nobody", "onIdProvided", """{"AID":"three"}""");
        Assert.Throws<ArgumentException>(() => Send("", "onIdProvided", "{}"));
        bridge.Dispose();
        bridge.Dispose();
        Send(plugin.Guid, "onIdProvided", """{"AID":"four"}""");

        Assert.Equal(["one"], heard);
        Assert.Equal(1, plugin.Releases);
        Assert.Equal(2, TestGame.Logged(LogSeverity.Warning).Count(line => line.Contains("Can't find receiver")));
        Assert.Throws<InvalidOperationException>(bridge.GetIDFAAsync);

        void Send(string guid, string name, string parameters) =>
            world.Callbacks.OnCallbackArrived($$"""{"guid":"{{guid}}","callback_name":"{{name}}","parameters":{{parameters}}}""");
    }

    [Theory]
    [InlineData(true, "Grüße {}")]
    [InlineData(false, null)]
    public void A_saved_game_comes_back_for_a_player_who_is_signed_in(bool signsIn, string? expected)
    {
        using var world = new LinksWorld();
        Orl.AddSpecificClass(new NativeCloudManagementData());
        ChangedConfiguration.Set<CloudConfig>(usual => usual with { IsNativeAutoLoginEnabled = signsIn });
        using var cloud = new NativeCloudAdaptersFactory().Build();
        var loaded = "nothing yet";

        cloud.InitializeAndAuthenticate(_ => cloud.Save("Grüße {}", _ => cloud.Load((_, data, _) => loaded = data?.newData)));
        world.Host.Seconds(1);

        Assert.Equal(expected, loaded);
        Assert.DoesNotContain("Grüße", LinksWorld.Log);
    }

    [Theory]
    [InlineData("0.5;0.7;1.2;100;200;", TouchPhase.Ended, 200, 1520)]
    [InlineData("0.5;0.7;x;100;200", TouchPhase.Cancelled, 0, 0)]
    public void A_cancelled_stylus_ends_like_a_lifted_one_unless_its_text_is_broken(string text, TouchPhase phase, float x, float y)
    {
        using var world = new LinksWorld();
        Orl.AddInterface<IApplicationPauseInfo>(new ApplicationPauseInfo());
        using var provider = new OrvaneApplePencil2InputProvider(wasApplePencilEverConnected: false);
        using var controller = new ApplePencil2Controller(provider, DoubleTapCustomAction.Off);
        using var data = new ApplePencil2Data(controller);

        provider.OnTouchesDataCancelled.Invoke(text);

        Assert.Equal((phase, new Vector2(x, y)), (data.CurrentTouchInfo.Phase, data.CurrentTouchInfo.Position));
    }

    [Theory]
    [InlineData(100, 100)]
    [InlineData(150, 100)]
    [InlineData(60, 140)]
    public void The_camera_for_sharing_sees_the_whole_picture_and_little_else(float width, float height)
    {
        using var host = new HeadlessHost();
        var camera = new Node("camera").Add<Camera>();
        (camera.FieldOfView, camera.Aspect) = (40, 1);
        var center = new Vector3(30, 0, -20);

        new ShareCameraUtils().PositionCameraForScreenshot(camera, width, height, center);

        var corners = (from x in (float[])[-0.5f, 0.5f]
                       from z in (float[])[-0.5f, 0.5f]
                       let ray = center + new Vector3(x * width, 0, z * height) - camera.Position
                       let halfView = Vector3.Dot(ray, camera.Node.Forward) * MathF.Tan(float.DegreesToRadians(20))
                       select Math.Max(Math.Abs(Vector3.Dot(ray, camera.Node.Right)), Math.Abs(Vector3.Dot(ray, camera.Node.Up))) / halfView).ToList();
        Assert.InRange(corners.Max(), 0.7f, 0.85f);
    }

    private sealed class Ids
    {
        public string Guid { get; private set; } = "";
        public int Releases { get; private set; }

        public Ids AIDProvider_CreateInstance(object activity, string guid, bool areLogsEnabled)
        {
            Guid = guid;
            return this;
        }

        public void Dispose() => Releases++;
    }
}
