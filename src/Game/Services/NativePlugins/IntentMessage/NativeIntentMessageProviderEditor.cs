using System.Text;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Enciphers the text of a file, as if a phone had brought it.</summary>
public sealed class NativeIntentMessageProviderEditor(string key) : INativeIntentMessageProvider
{
    private const string INTENT_FILE_PATH = "EditorIntent.txt";

    private readonly byte[] _intentMessageEncodingKey = Encoding.UTF8.GetBytes(key);

    public string ProvideIntentMessage()
    {
        var file = Path.Combine(PersistentData.Folder, INTENT_FILE_PATH);
        return File.Exists(file) ? AesCbcEncryption.Encrypt_IV_CT_B64(File.ReadAllText(file), _intentMessageEncodingKey) : "";
    }

    public void Dispose() { }
}
