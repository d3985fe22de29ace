using Orvane.Engine;

namespace Orvane.Services.Tests;

public class NativePluginsTests
{
    public sealed class Lamp
    {
        public Lamp Lamp_CreateInstance(string guid) => this;
        public bool IsOn { get; private set; }
        public int Released { get; private set; }
        public bool Switch() => IsOn = !IsOn;
        public void Dispose() => Released++;
    }

    private sealed class LampBridge : NativeObject_Bridge_Android
    {
        public LampBridge(string factory = "Lamp_CreateInstance") =>
            CreateNativeObject(BridgeHelper_Android.CreateBridgeJavaClass("test.Lamp"), factory, guid);

        public string Id => guid;
        public List<string> Heard { get; } = [];
        public bool Switch() => CallNativeMethod<bool>("switch");
        protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");
        protected override void OnCallbackArrived(NativeCallbackMessage message) =>
            Heard.Add(message.TryGetParameter("level", out var level) ? $"{message.CallbackName} {level}" : message.CallbackName);
    }

    [Fact]
    public void A_plug_in_is_called_by_name_and_answers_by_guid()
    {
        using var game = new TestGame();
        var lamp = new Lamp();
        NativeBridge.Register("test.Lamp", lamp);
        var provider = new Node("NativeCallbacksProvider").Add<NativeCallbacksProvider>();
        try
        {
            var bridge = new LampBridge();
            Assert.True(bridge.Switch());

            NativeBridge.Send($$$"""{"guid":"{{{bridge.Id}}}","callback_name":"dimmed","parameters":{"level":3}}""");
            NativeBridge.Send($$$"""{"guid":"{{{bridge.Id}}}","callback_name":"off"}""");
            game.Host.Frame();
            Assert.Equal(["dimmed 3", "off"], bridge.Heard);
            Assert.Equal("No or empty guid in native callback message",
                Assert.Throws<ArgumentException>(() => provider.OnCallbackArrived("""{"guid":"","callback_name":"off"}""")).Message);

            bridge.Dispose();
            bridge.Dispose();
            Assert.Equal(1, lamp.Released);
            Assert.Throws<InvalidOperationException>(() => bridge.Switch());
            provider.OnCallbackArrived($$$"""{"guid":"{{{bridge.Id}}}","callback_name":"late"}""");
            Assert.Equal([$"Can't find receiver for native callback. Callback GUID: {bridge.Id} NAME: late"], TestGame.Logged(LogSeverity.Warning));
        }
        finally
        {
            provider.Reset();
        }
    }
}
