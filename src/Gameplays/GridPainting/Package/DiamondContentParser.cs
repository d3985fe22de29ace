using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>What a package holds.</summary>
/// <param name="MainTexture">A pixel for each cell.</param>
/// <param name="BackgroundColorMain">Of the wall at the finish.</param>
/// <param name="BackgroundColorDirt">Of that wall's stains.</param>
/// <param name="ColorsDmcOrder">Ids of threads, as the palette shall have them.</param>
/// <param name="TransparentColor">Of cells that stay empty.</param>
public sealed record DiamondContent(
    Texture MainTexture, Color BackgroundColorMain, Color BackgroundColorDirt, List<string>? ColorsDmcOrder, Color? TransparentColor);

public sealed class DiamondContentParser : ZipFileParser<DiamondContent>
{
    private const string PatternEntry = "mainTexture.png";
    private const string ColorsEntry = "colors.json";

    // The largest pattern is 1 MB even as plain pixels.
    private const int LargestEntry = 4 << 20;

    public override DiamondContent Extract(Stream archive)
    {
        var entries = MultiEntriesZipper.Unzip(archive, [PatternEntry, ColorsEntry], [ColorsEntry]);
        var colors = entries[ColorsEntry] is { } entry
            ? JsonNode.Parse(Encoding.UTF8.GetString(Read(entry, ColorsEntry)).TrimStart('\uFEFF'))
            : new JsonObject();
        var background = colors["background"];
        var (main, dirt) = background.IsMissing ? ("#B90F56", "#B0182B00") : (background["col1"].Value, background["col2"].Value);
        var (mainColor, dirtColor, order, transparent) = (main.HexToColor(), dirt.HexToColor(), ReadOrder(colors), ReadTransparency(background));
        return new DiamondContent(DiamondTextureParser.Parse(Read(entries[PatternEntry]!, PatternEntry)), mainColor, dirtColor, order, transparent);
    }

    private static byte[] Read(Stream entry, string name)
    {
        using var bytes = new MemoryStream();
        var buffer = new byte[16 << 10];
        while (entry.Read(buffer) is > 0 and var count)
        {
            bytes.Write(buffer, 0, count);
            if (bytes.Length > LargestEntry) throw new InvalidDataException($"'{name}' unpacks to more than {LargestEntry >> 20} MB.");
        }
        return bytes.ToArray();
    }

    private static Color? ReadTransparency(JsonNode background)
    {
        const string malformed = "Malformed 'background.transparency' value in colors JSON: ";
        var member = background["transparency"];
        if (member.IsMissing) return null;
        if (member.IsNull) OVL.Info("'background.transparency' is null in colors JSON: no transparent color.");
        else if (member.Value.Length == 0) OVL.Warning(malformed + "empty hex string.");
        else if (Color.TryParse(member.Value.StartsWith('#') ? member.Value : "#" + member.Value, out var color)) return color;
        else OVL.Warning($"{malformed}'{member.Value}' is not a valid hex color.");
        return null;
    }

    private static List<string>? ReadOrder(JsonNode colors)
    {
        var order = colors["order"];
        if (order.IsArray) return [.. order.Children.Select(id => id.Value)];
        if (!order.IsMissing) OVL.Fatal("Error parsing colors order from JSON. Ensure it is an array of integers");
        return null;
    }
}

public static class DiamondTextureParser
{
    public const int LongestSide = 512;

    public static bool HasUsableSize(byte[] file) =>
        ImageFile.GetFacts(file) is { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide };

    public static Texture Parse(byte[] file)
    {
        if (file.Length == 0) throw new InvalidDataException("Array is null or empty!");
        var texture = (HasUsableSize(file) ? Texture.Decode(file, "Diamond_Gameplay_ParsedTexture") : null)
            ?? throw new InvalidDataException($"The pattern is no picture of 1 to {LongestSide} cells each way.");
        texture.Filter = Filter.Point;
        return texture;
    }
}
