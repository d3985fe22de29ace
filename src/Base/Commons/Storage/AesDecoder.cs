using System.Text;

namespace Orvane.Commons;

public interface IDecoder
{
    string Decode(string text);
}

/// <summary>Reads texts that were encrypted with one key.</summary>
public class AesDecoder(string key) : IDecoder
{
    private readonly byte[] _keyInBytes = Encoding.UTF8.GetBytes(key);

    public string Decode(string text) => AesCbcEncryption.Decrypt_IV_CT_B64(text, _keyInBytes);
}
