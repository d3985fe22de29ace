using System.ComponentModel;
using Orvane.Content;

namespace Orvane.Gameplays.Puzzles.Pjd;

/// <summary>Reads the archive of a puzzle.</summary>
public sealed class PjdContentParser : ZipFileParser<ContentProvider>
{
    public override ContentProvider Extract(Stream archive) => ContentProvider.CreateInstance(new FilesParser(FileUnZipper.UnZip(archive)).Parse());
}

public enum FileType { MeshData = 0, PreviewTexture = 1, OutlineTexture = 2, Config = 3, PaperMask = 4 }

/// <summary>An entry of the archive.</summary>
public abstract class File(FileType type, Stream? data)
{
    public FileType Type { get; } = Enum.IsDefined(type) ? type : throw new InvalidEnumArgumentException(type.ToString());
    public Stream? Data => data;
}

public sealed class DeterministicFile(FileType type, Stream? data)
    : File(type, data.IsNullOrEmpty() ? throw new ArgumentException("Data is null or empty!") : data);

public sealed class OptionalFile(FileType type, Stream? data) : File(type, data);

/// <summary>All that a package holds.</summary>
/// <param name="PreviewTexture">The picture on the pieces.</param>
public readonly record struct Files(MeshData MeshData, Texture PreviewTexture, Texture OutlineTexture, Config Config, Texture? PaperMaskTexture);

public static class FileUnZipper
{
    // Ten times what the largest puzzle needs; a small archive can unpack to gigabytes.
    private const int LargestEntry = 48 << 20;

    private static readonly string[] Names = ["meshes.dat", "mainTexture.jpg", "outlinesTexture.png", "config.json", "paperMask.jpg"];

    public static List<File> UnZip(Stream stream)
    {
        var entries = MultiEntriesZipper.Unzip(stream, Names, [Names[(int)FileType.PaperMask]]);
        return [.. Enum.GetValues<FileType>().Select(File (type) => type == FileType.PaperMask
            ? new OptionalFile(type, Unpack(Names[(int)type]))
            : new DeterministicFile(type, Unpack(Names[(int)type])))];

        MemoryStream? Unpack(string name)
        {
            using var entry = entries[name];
            if (entry is null) return null;

            var (content, buffer) = (new MemoryStream(), new byte[1 << 16]);
            for (int count; (count = entry.Read(buffer)) > 0; content.Write(buffer, 0, count))
                if (content.Length + count > LargestEntry) throw new InvalidDataException($"{name} unpacks to more than {LargestEntry >> 20} MB.");
            content.Position = 0;
            return content;
        }
    }
}

public sealed class FilesParser(IReadOnlyList<File> files)
{
    private readonly IReadOnlyList<File> _files = files is { Count: > 0 } ? files : throw new ArgumentException("Files are null or empty");

    public Files Parse()
    {
        var config = ConfigParser.Parse(Find(FileType.Config));

        // Decoding is half of the time that a puzzle takes to open, so it runs beside the meshes.
        var picture = TextureParser.StartDecoding(Find(FileType.PreviewTexture));
        var lines = TextureParser.StartDecoding(Find(FileType.OutlineTexture));
        var meshes = MeshesParser.Parse(Find(FileType.MeshData));
        var mask = _files.FirstOrDefault(file => file.Type == FileType.PaperMask)?.Data;
        return new Files(meshes, TextureParser.Parse(picture), TextureParser.ParsePowerOfTwo(lines), config,
            mask is null ? null : TextureParser.ParsePowerOfTwo(TextureParser.StartDecoding(mask)));
    }

    private Stream? Find(FileType type) =>
        (_files.FirstOrDefault(file => file.Type == type) ?? throw new ArgumentOutOfRangeException(nameof(_files), $"File: {type} not found!")).Data;
}
