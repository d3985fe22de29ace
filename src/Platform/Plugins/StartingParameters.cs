using System.Text;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform.Plugins;

/// <summary>
/// Gives the application the message with which a developer starts it: the text of the file "launch-message.json" beside
/// the player's data, enciphered as a phone would bring it.
/// </summary>
public sealed class StartingParameters
{
    public Provider StartingParametersProvider_CreateInstance(Activity activity, bool areLogsEnabled) => new();

    public sealed class Provider
    {
        private static string FilePath => PhoneFiles.PathOf("launch-message.json");

        public string? GetStartingParameters() => File.Exists(FilePath) && Assets.Load<IntentMessageKey>("IntentMessageKey") is { } key
            ? AesCbcEncryption.Encrypt_IV_CT_B64(File.ReadAllText(FilePath), Encoding.UTF8.GetBytes(key.AesConfigKey))
            : null;

        public string? GetLastHandledIntentUriData() => SystemEvents.LastLink;

        public void Dispose() { }
    }
}
