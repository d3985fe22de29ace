using System.Text;
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>A cipher key of this build.</summary>
public class AESKeyDB : DataAsset
{
    [Field] private string key = "";

    public byte[] aesKey => Encoding.UTF8.GetBytes(key);
}
