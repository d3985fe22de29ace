/*
 * Obtains two texts that came with a start of the application: a developer's message and the last
 * link. The constructor loads the key, takes the message from the platform's adapter, deciphers it
 * and keeps the result for later reads. The link is not kept but asked for anew at each call.
 */
using System.Text;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The key of the messages with which developers start the application.</summary>
public class IntentMessageKey : DataAsset
{
    [Field] private string aesConfigKey = "";

    public string AesConfigKey => aesConfigKey;
}

/// <summary>Reads the message once, when the application starts. One that cannot be read counts as none.</summary>
public class IntentMessageProvider : IIntentMessageProvider, ILastUriDataProvider
{
    private const string CONFIG_FILE_NAME = "IntentMessageKey";

    /// <summary>
    /// Remains empty unless the deciphering succeeds.
    /// </summary>
    private readonly string _intentMessage = "";

    public IntentMessageProvider()
    {
        // Whatever fails here is logged and does not leave the constructor, so a bad message
        // cannot stop its creator.
        try
        {
            var key = Assets.Load<IntentMessageKey>(CONFIG_FILE_NAME);
            using var adapter = CreateAdapter(key?.AesConfigKey ?? "");
            if (adapter.ProvideIntentMessage() is not { Length: > 0 } message) return;
            // A missing key matters only once there is a message; a start without one has already
            // returned.
            if (key == null) throw new InvalidOperationException($"The asset '{CONFIG_FILE_NAME}' is missing.");

            // The key's text is turned into UTF-8 bytes as it stands, not decoded from hex or
            // Base64.
            _intentMessage = AesCbcEncryption.Decrypt_IV_CT_B64(message, Encoding.UTF8.GetBytes(key.AesConfigKey));
            // Never the message itself: it may hold access keys.
            OVL.Debug("The application was started with a message.");
        }
        catch (Exception failure)
        {
            OVL.Error((object)$"The message that the application was started with cannot be read: {failure.Message}");
        }
    }

    public string IntentMessage => _intentMessage;

    public Optional<string> GetLastUriData()
    {
        using var adapter = new NativeIntentMessageProviderAndroid(areDebugLogsEnabled: false);
        // Null and empty data both become an empty Optional.
        return adapter.GetLastHandledIntentUriData() is { Length: > 0 } data ? new Optional<string>(data) : new Optional<string>();
    }

    private static INativeIntentMessageProvider CreateAdapter(string key)
    {
        // Only the editor's adapter takes the key, yet its message is deciphered above like the
        // others.
        if (PlatformRecognitionNative.IsEditor) return new NativeIntentMessageProviderEditor(key);
        if (PlatformRecognitionNative.IsIOSMobile) return new NativeIntentMessageProviderIOS();
        return new NativeIntentMessageProviderAndroid(areDebugLogsEnabled: false);
    }
}
