using System.Security.Cryptography;
using System.Text;
using Orvane.Engine;

namespace Orvane.ContentMaker.Library;

/// <summary>
/// Keeps what was made, in a folder that several processes may share. Each file ends with a seal over its content and its maker,
/// so one that is cut, damaged or of another maker counts as missing. Pictures can still be looked at as they lie there.
/// </summary>
internal sealed class MadeFiles(string folder)
{
    private const int SealLength = SHA256.HashSizeInBytes;

    // The module's id changes with the code that makes the files, and with the source pictures inside it.
    private static readonly byte[] Maker = typeof(MadeFiles).Module.ModuleVersionId.ToByteArray();

    /// <param name="variant">Tells apart what is made under one name at different times.</param>
    public byte[]? Read(string path, string variant)
    {
        try
        {
            var file = Path.Combine(folder, path);
            if (!File.Exists(file) || File.ReadAllBytes(file) is not { Length: >= SealLength } bytes) return null;

            var content = bytes[..^SealLength];
            return bytes.AsSpan(content.Length).SequenceEqual(Seal(content, variant)) ? content : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>What a full disk does not take is handed out all the same, and made again the next time.</summary>
    public void Keep(string path, string variant, byte[] content)
    {
        try
        {
            Files.Write(Path.Combine(folder, path), [.. content, .. Seal(content, variant)]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>The games have their own copies: what was made long ago is seldom asked for again.</summary>
    public void RemoveOlderThan(DateTime utc)
    {
        try
        {
            if (!Directory.Exists(folder)) return;
            foreach (var file in new DirectoryInfo(folder).GetFiles("*", Files.AllButLinks))
                if (file.LastWriteTimeUtc < utc && IsOfArts(Path.GetRelativePath(folder, file.FullName))) file.Delete();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Another game tidies up at the same time.
        }
    }

    /// <summary>These become more with each day. All others are few, and might as well be somebody else's by their names.</summary>
    private static bool IsOfArts(string path) => path.Split(Path.DirectorySeparatorChar) is [var game, var home, _, ..]
        && GameWriter.Of(game) is not null && (home.StartsWith("art_", StringComparison.Ordinal) || home.StartsWith("cat_", StringComparison.Ordinal));

    private static byte[] Seal(byte[] content, string variant) => HMACSHA256.HashData((byte[])[.. Maker, .. Encoding.UTF8.GetBytes(variant)], content);
}
