using System.Security.Cryptography;
using System.Text.Json;

namespace Orvane.ContentMaker.Library;

/// <summary>Names what files were made from, so that the next start can tell whether they are still right.</summary>
internal static class Stamp
{
    public static string Of(object ingredients) => Convert.ToHexStringLower(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(new
    {
        // The module's id changes with the code that makes the files, and with the source pictures inside it.
        typeof(Stamp).Module.ModuleVersionId,
        ingredients,
    })));
}
