using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

namespace Orvane.Backend;

/// <summary>
/// The cipher keys and access tokens that the games and their backends share. A key is made when it is first asked
/// for and kept in a file that only its owner can read; a setting ORVANE_KEY_NAME in the process environment goes before it.
/// </summary>
/// <param name="isNamed">Somebody has named the file. It may be the wrong one, and then it is left alone.</param>
public sealed class KeyRing(string file, bool isNamed = false)
{
    private const int KeyLength = 32;
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly Lock access = new();
    private readonly string spareFile = file + ".good";
    private Dictionary<string, string> keys = [];
    private bool wasFileRead;

    public string Folder { get; } = Path.GetDirectoryName(Path.GetFullPath(file))!;

    /// <summary>32 characters of the URL alphabet: an AES key as it stands.</summary>
    public string this[string name]
    {
        get
        {
            var setting = Environment.GetEnvironmentVariable("ORVANE_KEY_" + name);
            if (!string.IsNullOrEmpty(setting)) return setting;

            lock (access)
            {
                return keys.TryGetValue(name, out var key) ? key : ReadOrMake(name);
            }
        }
    }

    private string ReadOrMake(string name)
    {
        if (isNamed && File.Exists(file) && !HoldsKeys(file) && !HoldsKeys(spareFile))
            throw new HostException($"'{file}' holds no keys: --keys takes the keys.json in the data folder of the backend.");

        Folders.MakePrivate(Folder);

        // Two games that start together for the first time must end up with the same keys.
        using var turn = Files.TakeTurn(file + ".lock");
        keys = Read();
        if (keys.TryGetValue(name, out var key)) return key;

        key = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(KeyLength * 3 / 4));
        keys[name] = key;

        // A first start makes dozens of them, one after the other.
        Write(keys, waitsForDisk: false);
        return key;
    }

    private void Write(Dictionary<string, string> ring, bool waitsForDisk = true) =>
        Files.Write(file, Encoding.UTF8.GetBytes(ring.ToJson(key => key.Key, key => key.Value).ToJsonString(Readable)), isPrivate: true, waitsForDisk);

    /// <summary>With other keys the player would be a stranger to the backend, for good: cloud, friends and journey know them by these.</summary>
    private Dictionary<string, string> Read()
    {
        var isFirst = !wasFileRead;
        wasFileRead = true;
        if (TryRead(file, out var kept) is { } read)
        {
            // An editor or an old backup may have left out some, or put something else there. Whoever was known by them stays so.
            byte[] spareContent = [];
            var known = isFirst ? TryRead(spareFile, out spareContent) : keys;
            if (known?.Where(key => !read.ContainsKey(key.Key)).ToList() is { Count: > 0 } missing)
            {
                missing.ForEach(key => read.Add(key.Key, key.Value));
                Write(read);
            }
            // The first start is still making them. All later ones find them complete.
            else if (isFirst && !kept.AsSpan().SequenceEqual(spareContent))
            {
                Files.Write(spareFile, kept, isPrivate: true);
            }

            return read;
        }

        if (File.Exists(file)) File.Move(file, file + ".damaged", overwrite: true);
        if (TryRead(spareFile, out var spare) is not { } earlier) return [];

        Files.Write(file, spare, isPrivate: true);
        return earlier;
    }

    /// <summary>Whether a backend has made the file, each of which begins with this key.</summary>
    public static bool IsOurs(string path)
    {
        try
        {
            return TryRead(path, out _)?.ContainsKey("GIFT_ADD_KEY") == true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Other programs keep names and values as well. Somebody may have set a key by hand, but not all of them.</summary>
    private static bool HoldsKeys(string path) =>
        TryRead(path, out _)?.Any(entry => entry.Key.All(letter => char.IsAsciiLetterUpper(letter) || char.IsAsciiDigit(letter) || letter == '_')
            && entry.Value is { Length: KeyLength } key && Base64Url.IsValid(key)) == true;

    private static Dictionary<string, string>? TryRead(string path, out byte[] content)
    {
        content = [];
        if (!File.Exists(path)) return null;

        try
        {
            content = Files.Read(path);
            // Each start waits for this: a serializer would first study the types for longer than all else here takes.
            using var document = JsonDocument.Parse(content);
            return document.RootElement.EnumerateObject().ToDictionary(key => key.Name, key => key.Value.GetString()!);
        }
        catch (Exception damage) when (damage is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }
}
