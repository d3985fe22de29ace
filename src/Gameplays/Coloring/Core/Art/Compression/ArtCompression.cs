/*
 * Turns a picture's four texts into one package file and back. CompressArt and CompressArtAtPath
 * differ only in where the file goes; both end in Save, which hands the texts to a ZipFile.
 * DecompressArt reads the whole file, lets ZipFile cut it up and wraps the pieces in
 * ArtCompressionData, which the caller then owns and must dispose.
 */
using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>The package in which a picture travels: outlines of shapes, spots and lines, and the facts about them.</summary>
public static class ArtCompression
{
    /// <summary>
    /// A package with fewer texts than this is refused before the texts are taken by their index.
    /// </summary>
    private const int TextsCount = 4;

    /// <summary>The texts of one package. They are pieces of one long text, which lives until all are disposed.</summary>
    public sealed class ArtCompressionData(StringParserEntry shapes, StringParserEntry spots, StringParserEntry lines, StringParserEntry metaData) : IDisposable
    {
        /// <summary>
        /// Gives each string an entry of its own, for texts that were not cut from a package.
        /// </summary>
        public ArtCompressionData(string shapes, string spots, string lines, string metaData)
            : this(new StringParserEntry(shapes), new StringParserEntry(spots), new StringParserEntry(lines), new StringParserEntry(metaData)) { }

        public StringParserEntry shapes { get; } = shapes;
        public StringParserEntry spots { get; } = spots;
        public StringParserEntry lines { get; } = lines;
        public StringParserEntry metaData { get; } = metaData;

        public void Dispose()
        {
            shapes.Dispose();
            spots.Dispose();
            lines.Dispose();
            metaData.Dispose();
        }
    }

    /// <summary>The folder in which content tools put pictures that are being added.</summary>
    public static string GetConvertedArtsFolder => Path.Combine(FilesInfo.ResourcesPath, "Remote", "AddingContent");

    /// <summary>
    /// The name becomes part of a path, so one that Files.IsPlainSegment rejects throws instead of
    /// being joined; "cat" gives the folder art_cat.
    /// </summary>
    public static string GetConvertedArtFolderAbsolutePath(string artName) =>
        Files.IsPlainSegment(artName) ? Path.Combine(GetConvertedArtsFolder, $"art_{artName}") : throw new ArgumentException($"'{artName}' cannot name a folder.");

    /// <exception cref="Exception">The file is missing, foreign or damaged.</exception>
    public static ArtCompressionData DecompressArt(string artContentPath, bool decryption)
    {
        // The flag must match the one used for saving, since enciphered bytes cannot be inflated
        // as they are.
        var texts = ZipFile.DecompressFromBytes(File.ReadAllBytes(artContentPath), decryption);
        return texts.Length >= TextsCount
            ? new ArtCompressionData(texts[0], texts[1], texts[2], texts[3])
            : throw new InvalidDataException($"{artContentPath} holds {texts.Length} texts instead of {TextsCount}.");
    }

    public static ArtCompressionData DecompressArtAtPath(string fullPath, bool decryption) => DecompressArt(fullPath, decryption);

    public static void CompressArt(ArtCompressionData data, string artName, bool encyption)
    {
        TryCreateNeededFolders(artName);
        Save(GetZipFile(artName), data, encyption);
    }

    public static void CompressArtAtPath(ArtCompressionData data, string fullPath, bool encyption) => Save(GetZipFileAtPath(fullPath), data, encyption);

    /// <summary>
    /// The file has the same name for each picture, so only the folder tells them apart.
    /// </summary>
    public static ZipFile GetZipFile(string artName) => new(GetConvertedArtFolderAbsolutePath(artName), artName);

    public static ZipFile GetZipFileAtPath(string fullPath) => new(fullPath);

    public static void TryCreateNeededFolders(string artName) => Directory.CreateDirectory(GetConvertedArtFolderAbsolutePath(artName));

    private static void Save(ZipFile file, ArtCompressionData data, bool encyption)
    {
        // The order is part of the format: the package does not name its texts, and DecompressArt
        // takes them back by position, 0 to 3.
        foreach (var text in (StringParserEntry[])[data.shapes, data.spots, data.lines, data.metaData]) file.Add(text.ToString());
        file.Save(encyption);
    }
}
