using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Platform.Plugins;

/// <summary>How a plug-in answers the bridge that made it.</summary>
internal static class Callbacks
{
    /// <summary>From any thread.</summary>
    public static void Send(string guid, string name, JsonObject parameters) =>
        NativeBridge.Send(new JsonObject { ["guid"] = guid, ["callback_name"] = name, ["parameters"] = parameters }.ToString());
}
