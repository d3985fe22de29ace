using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Platform.Plugins;

/// <summary>What a store tells of an installation: the device's advertising id, and the link that led here (the text of "install-referrer.txt").</summary>
public sealed class InstallSource
{
    internal const string ReferrerFile = "install-referrer.txt";

    public AdvertisingId AIDProvider_CreateInstance(Activity activity, string guid, bool areLogsEnabled) => new(guid);

    public Referrer InstallReferrerFetcher_CreateInstance(Activity activity, string guid, bool areLogsEnabled) => new(guid);

    public sealed class AdvertisingId(string guid)
    {
        // One for each device, from which its own id, a credential, cannot be told.
        public void GetAIDAsync() =>
            Callbacks.Send(guid, "onIdProvided", new JsonObject { ["AID"] = new Guid(SHA256.HashData($"ads {Device.Id}".ToBytes())[..16]).ToString() });

        public void Dispose() { }
    }

    public sealed class Referrer(string guid)
    {
        private bool isConnected;

        public bool IsReady() => isConnected;

        public void EstablishConnection()
        {
            isConnected = true;
            Callbacks.Send(guid, "onConnectionSuccess", []);
        }

        public void FetchDetails()
        {
            var file = PhoneFiles.PathOf(ReferrerFile);
            var now = (long)(GameTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;
            Callbacks.Send(guid, "onDetailsFetched", new JsonObject
            {
                ["referrer"] = File.Exists(file) ? File.ReadAllText(file).Trim() : "utm_source=store&utm_medium=organic",
                ["referrerClickTime"] = now,
                ["appInstallTime"] = now,
                ["instantExperienceLaunched"] = false,
            });
        }

        public void Close() => isConnected = false;
    }
}
