using System.IO.Compression;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Where the badge packs lie: the first among the game's assets, the others in a folder each, unpacked from their downloads.</summary>
internal static class BadgeFiles
{
    public const int LEVELS_IN_RESOURCES = 3;

    private const string IMAGE_ACTIVE = "active";
    private const string IMAGE_INACTIVE = "inactive";
    private const string IMAGE_SYMBOL = "symbol";
    private const string COLORS = "Colors";
    private const string LEFT_BACKGROUND_COLORS = "left_bacground_gradient";
    private const string RIGHT_BACKGROUND_COLORS = "right_bacground_gradient";
    private const string LEFT_LOTUS_COLORS = "left_lotus_gradient";
    private const string RIGHT_LOTUS_COLORS = "right_lotus_gradient";
    private const string TEXT_COLORS = "text_color";
    private const int LargestFile = 8 << 20;

    private static readonly string[] PictureNames = [IMAGE_ACTIVE, IMAGE_INACTIVE, IMAGE_SYMBOL];
    private static readonly string[] FileNames = [.. PictureNames.Select(static name => name + ".png"), COLORS + ".json"];

    public static string ArchiveOf(int level) => $"level_{level}.zip";

    public static bool IsPresent(int level) => level <= LEVELS_IN_RESOURCES || FileNames.All(name => File.Exists(PathOf(level, name)));

    /// <summary>Takes the four files of that level from the archive, and nothing else that it may hold.</summary>
    /// <exception cref="InvalidDataException">It is no archive, or lacks one of them.</exception>
    public static void Unpack(int level, byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive));
        Files.DeleteFolder(PathOf(level, ""));
        foreach (var name in FileNames)
        {
            if (zip.GetEntry($"level_{level}/{name}") is not { Length: <= LargestFile } entry)
                throw new InvalidDataException($"{ArchiveOf(level)} has no usable '{name}'.");

            var content = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(content);
            Files.Write(PathOf(level, name), content, waitsForDisk: false);
        }
    }

    /// <summary>Decodes the pictures of a pack, which takes longer than all else and may run on any thread.</summary>
    public static Dictionary<string, BadgePicture> Decode(int pack) => pack <= LEVELS_IN_RESOURCES
        ? []
        : PictureNames.ToDictionary(static name => name, name => BadgePicture.Decode(PathOf(pack, name + ".png")));

    /// <summary>The look of a pack, under the name of that level.</summary>
    public static MultiMetaGameSources Load(int pack, int level) => Load(pack, level, Decode(pack));

    /// <inheritdoc cref="Load(int, int)"/>
    /// <param name="pictures">Those of the pack.</param>
    public static MultiMetaGameSources Load(int pack, int level, Dictionary<string, BadgePicture> pictures)
    {
        var isBuiltIn = pack <= LEVELS_IN_RESOURCES;
        JsonNode.TryParse(isBuiltIn ? Assets.Load<string>(ResourceOf(COLORS)) : File.ReadAllText(PathOf(pack, COLORS + ".json")), out var colors);
        return new(
            level, Picture(IMAGE_ACTIVE), Picture(IMAGE_INACTIVE), Picture(IMAGE_SYMBOL),
            Tint(LEFT_BACKGROUND_COLORS), Tint(RIGHT_BACKGROUND_COLORS), Tint(LEFT_LOTUS_COLORS), Tint(RIGHT_LOTUS_COLORS), Tint(TEXT_COLORS));

        string ResourceOf(string name) => $"MultiMetaGameResources/{pack}/{name}";

        Sprite? Picture(string name) => isBuiltIn ? Assets.Load<Sprite>(ResourceOf(name)) : pictures[name].ToSprite(name);

        Color Tint(string key) => Color.TryParse(colors[key].Value, out var color) ? color : Color.White;
    }

    /// <summary>So that the next download brings it again.</summary>
    public static void Delete(int level) => Files.DeleteFolder(PathOf(level, ""));

    private static string PathOf(int level, string name) => Path.Combine(PersistentData.Folder, "MarowenJourney", $"level_{level}", name);
}

/// <param name="Image">None when the file is no picture.</param>
internal sealed record BadgePicture(byte[] File, DecodedImage? Image)
{
    public static BadgePicture Decode(string path)
    {
        var file = System.IO.File.ReadAllBytes(path);
        return new(file, ImageFile.Decode(file)?.WithCopies());
    }

    public Sprite? ToSprite(string name)
    {
        if (Image is null) return null;

        var texture = new Texture(1, 1, mipmaps: true) { Name = name };
        texture.Load(Image, file: File);
        return new Sprite(texture);
    }
}
