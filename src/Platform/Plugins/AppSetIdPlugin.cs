using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Platform.Plugins;

/// <summary>The id that the family's apps share: one for each device, from which the device's own cannot be told.</summary>
public sealed class AppSetIdPlugin
{
    public Provider AppSetIdProvider_CreateInstance(Activity activity, string guid, bool areLogsEnabled) => new(guid);

    public sealed class Provider(string guid)
    {
        public void GetAppSet() =>
            Callbacks.Send(guid, "appSetIdProvided", new JsonObject { ["appSetId"] = new Guid(SHA256.HashData($"app set {Device.Id}".ToBytes())[..16]).ToString() });

        public void Dispose() { }
    }
}
