using Orvane.Engine.Json;

namespace Orvane.Services
{
    /// <summary>Tells of the intents that bring the application to the front, as a tapped notification does. None is kept.</summary>
    public interface IIntentProvider
    {
        OrvaneEventSource<JsonObject> OnIntentArrived { get; set; }
    }
}

// The service of the launch message has the same name.
namespace Orvane.Services.Intents
{
    /// <inheritdoc cref="IIntentProvider"/>
    [AutoRegister(AutoStart.Enable)]
    public sealed class IntentService : OrvaneObject, IIntentProvider
    {
        [Inject] private readonly AppOpenerConfig config;
        [AutoDispose] private readonly IntentBridgeAndroid? bridge;

        public IntentService()
        {
            if (config.AdapterPlatform != AdapterPlatform.Android) return;

            OVL.Info("Intent bridge created");
            bridge = new IntentBridgeAndroid(areDebugLogsEnabled: true);
            bridge.OnIntentArrived.Add(OnIntentArrived.Invoke);
        }

        public OrvaneEventSource<JsonObject> OnIntentArrived { get; set; } = new();
    }
}
