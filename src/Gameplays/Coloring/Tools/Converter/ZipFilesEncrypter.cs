/*
 * Turns the plain packages in a work folder beside the resources into enciphered ones, then reads
 * them back as a check. A run unpacks each package without decryption, packs the art over the same
 * file with encryption, and at the end opens them all with decryption and logs the result. The
 * read checks can also run alone in either mode. A package that does not unpack as a plain one
 * stops the run with an exception, while a failed read check is only logged.
 */
using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Enciphers, in place, the plain packages in the folders "art_…" of "ArtsToEncrypt".</summary>
public sealed class ZipFilesEncrypter : OrvaneSceneObject
{
    private const string OtherSpelling = "zipfile.bytes";

    /// <summary>
    /// Lies beside the resources folder, not in it: "/game/Resources" gives "/game/ArtsToEncrypt".
    /// </summary>
    public static string InputFolder => Path.Combine(Path.GetDirectoryName(FilesInfo.ResourcesPath)!, "ArtsToEncrypt");

    private static IEnumerable<string> ArtFolders => Directory.Exists(InputFolder)
        ? Directory.GetDirectories(InputFolder).Where(folder => Path.GetFileName(folder).StartsWith("art_", StringComparison.Ordinal))
        : [];

    /// <summary>
    /// An exception from one folder ends the loop, so the folders after it stay untouched and the
    /// read check does not run.
    /// </summary>
    public void Encypt()
    {
        foreach (var folder in ArtFolders) EncryptAtPath(folder);
        Log.Plain("Trying read encypted arts:");
        TryReadAllArtsWithDecryption();
    }

    /// <exception cref="InvalidDataException">The package is no plain one.</exception>
    public void EncryptAtPath(string path)
    {
        var file = PackageIn(path);
        try
        {
            using var art = ArtCompression.DecompressArtAtPath(file, decryption: false);
            ArtCompression.CompressArtAtPath(art, file, encyption: true);
        }
        catch (InvalidDataException failure)
        {
            throw new InvalidDataException($"{file}: It is no plain package, and may be enciphered already.", failure);
        }
    }

    public void TryReadAllArtsWithDecryption() => TryReadAllArts(decryption: true);

    public void TryReadAllArtsWithoutDecryption() => TryReadAllArts(decryption: false);

    public void TryReadArtAtPath(string path, bool decryption)
    {
        var file = PackageIn(path);
        try
        {
            ArtCompression.DecompressArtAtPath(file, decryption).Dispose();
            Log.Plain("Successfull readed art: " + file);
        }
        catch (Exception)
        {
            Log.Error("Error when readed : " + file);
        }
    }

    private static string PackageIn(string folder)
    {
        // The other spelling counts only when the usual file is missing. With neither present the
        // usual path is returned, and the failure comes when it is opened.
        var (usual, other) = (Path.Combine(folder, ZipFile.PackageName), Path.Combine(folder, OtherSpelling));
        return !File.Exists(usual) && File.Exists(other) ? other : usual;
    }

    private void TryReadAllArts(bool decryption)
    {
        foreach (var folder in ArtFolders) TryReadArtAtPath(folder, decryption);
    }
}
