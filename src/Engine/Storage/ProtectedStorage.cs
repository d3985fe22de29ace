using System.Security.Cryptography;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Engine;

/// <summary>
/// Keeps credentials by name, apart from the preferences. They lie enciphered in a file that only its owner may read, and
/// so does their key: a copy of the one is worth nothing without the other. Main thread only.
/// </summary>
public static class ProtectedStorage
{
    private const int KeySize = 32;
    private static JsonObject? entries;

    /// <summary>The folder of both files; none keeps everything in memory only.</summary>
    internal static string? Folder
    {
        get;
        set => (field, entries) = (value, null);
    }

    private static JsonObject Entries => entries ??= Read();
    private static string EntriesFile => Path.Combine(Folder!, "credentials");
    private static string KeyFile => Path.Combine(Folder!, "credentials.key");

    /// <summary>The kept text; empty when there is none.</summary>
    public static string Get(string name) => Entries[name].Value;

    /// <summary>Keeps a text; it is on the disk when the call returns.</summary>
    public static void Set(string name, string value)
    {
        Entries[name] = value;
        Write();
    }

    public static void Remove(string name)
    {
        if (Entries.Remove(name)) Write();
    }

    private static JsonObject Read()
    {
        if (Folder is null || !File.Exists(EntriesFile) || !File.Exists(KeyFile)) return [];

        try
        {
            var kept = File.ReadAllBytes(EntriesFile).AsSpan();
            var (nonce, tag) = (AesGcm.NonceByteSizes.MaxSize, AesGcm.TagByteSizes.MaxSize);
            if (kept.Length < nonce + tag) throw new CryptographicException();

            var plain = new byte[kept.Length - nonce - tag];
            using var cipher = new AesGcm(File.ReadAllBytes(KeyFile), tag);
            cipher.Decrypt(kept[..nonce], kept[(nonce + tag)..], kept[nonce..(nonce + tag)], plain);
            return JsonNode.Parse(Encoding.UTF8.GetString(plain)).AsObject;
        }
        catch (CryptographicException)
        {
            Log.Warning("The kept credentials do not fit their key any more: they have to be entered again.");
            File.Delete(KeyFile);
            return [];
        }
    }

    private static void Write()
    {
        if (Folder is null) return;

        if (!File.Exists(KeyFile)) Files.Write(KeyFile, RandomNumberGenerator.GetBytes(KeySize), isPrivate: true);
        var plain = Encoding.UTF8.GetBytes(Entries.ToString());
        var (nonce, tag) = (AesGcm.NonceByteSizes.MaxSize, AesGcm.TagByteSizes.MaxSize);
        var kept = new byte[nonce + tag + plain.Length];
        RandomNumberGenerator.Fill(kept.AsSpan(0, nonce));
        using var cipher = new AesGcm(File.ReadAllBytes(KeyFile), tag);
        cipher.Encrypt(kept.AsSpan(0, nonce), plain, kept.AsSpan(nonce + tag), kept.AsSpan(nonce, tag));
        Files.Write(EntriesFile, kept, isPrivate: true);
    }
}
