using System.IO.Compression;

namespace Orvane.Commons;

/// <summary>A named part of an archive.</summary>
public sealed class ZipEntry(string fileName, byte[] data)
{
    public string FileName { get; } = fileName;
    public byte[] Data { get; } = data;
}

/// <summary>Several named byte streams in one ZIP archive.</summary>
public static class MultiEntriesZipper
{
    public static byte[] Zip(IEnumerable<ZipEntry> entries)
    {
        using var zipped = new MemoryStream();
        using (var archive = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var entry in entries)
            {
                using var content = archive.CreateEntry(entry.FileName).Open();
                content.Write(entry.Data);
            }
        }

        return zipped.ToArray();
    }

    /// <summary>
    /// Opens the named entries. The archive stays open behind the streams; an optional entry that is missing gives null.
    /// </summary>
    public static Dictionary<string, Stream?> Unzip(
        Stream zippedStream, IEnumerable<string> entriesFileNames, List<string>? optionalEntries = null)
    {
        var archive = new ZipArchive(zippedStream, ZipArchiveMode.Read);
        var streams = new Dictionary<string, Stream?>();
        foreach (var name in entriesFileNames)
        {
            var entry = archive.GetEntry(name);
            if (entry is null && optionalEntries?.Contains(name) != true)
                throw new ArgumentException(name + " doesn't exist in zip file!");

            streams.Add(name, entry?.Open());
        }

        return streams;
    }
}
