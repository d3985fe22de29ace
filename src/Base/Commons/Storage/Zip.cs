using System.IO.Compression;
using System.Text;

namespace Orvane.Commons;

/// <summary>A text as the only entry of a ZIP archive.</summary>
public static class Zip
{
    public const string DEFAULT_ENTRY_NAME = "zipped.txt";

    public static byte[] Archive(string textToZip, string entryFileName = DEFAULT_ENTRY_NAME) =>
        MultiEntriesZipper.Zip([new ZipEntry(entryFileName, Encoding.UTF8.GetBytes(textToZip))]);

    /// <summary>The text of the entry, or null when the archive has none of that name.</summary>
    public static string? UnArchive(byte[] zippedBuffer, string entryFileName = DEFAULT_ENTRY_NAME)
    {
        using var archive = new ZipArchive(new MemoryStream(zippedBuffer), ZipArchiveMode.Read);
        var entry = archive.GetEntry(entryFileName);
        if (entry is null)
        {
            OVL.Warning(entryFileName + " doesn't exist in zip file!", message: null);
            return null;
        }

        using var content = entry.Open();
        return Encoding.UTF8.GetString(content.ToBytes());
    }
}
