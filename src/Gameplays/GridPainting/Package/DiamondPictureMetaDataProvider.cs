namespace Orvane.Gameplays.GridPainting;

/// <summary>A thread of the chart.</summary>
public readonly record struct DMCColor(string Id, string Name, Color CurrentColor, bool IsTransparent = false)
{
    public const string TransparentId = "__transparent";
}

public interface IDiamondPictureMetaData
{
    /// <summary>The threads of the art, and last its transparent colour. A thread's place is the slot of its symbol.</summary>
    List<DMCColor> ColorPalette { get; }

    Texture MainTexture { get; }
}

/// <inheritdoc cref="IDiamondPictureMetaData"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class DiamondPictureMetaDataProvider : OrvaneObject, IDiamondPictureMetaData
{
    [Inject] private readonly IDiamondContent _content = null!;

    public List<DMCColor> ColorPalette =>
        field ??= ImageColorExtraction.ExtractColors(_content.UniqueColors, _content.GetColorsDmcOrder(), _content.TransparentColor);

    public Texture MainTexture => _content.GetMainTexture();
}

public static class ImageColorExtraction
{
    /// <exception cref="InvalidDataException">Nobody could finish this picture.</exception>
    public static List<DMCColor> ExtractColors(IEnumerable<Color> uniqueColors, List<string> dmcOrder, Color? transparentColor)
    {
        var chart = GetDMCPalette(Assets.Load<string>("DMC") ?? throw new InvalidOperationException("DMC palette CSV not found in Resources!"));
        var threads = uniqueColors.Where(color => transparentColor?.IsNear(color) != true).Select(ThreadOf).ToList();
        if (threads.Count is 0 or > SymbolSheetLayout.SlotCount)
            throw new InvalidDataException($"The pattern has {threads.Count} threads; it needs 1 to {SymbolSheetLayout.SlotCount}.");

        var palette = threads.TrueForAll(thread => dmcOrder.Contains(thread.Id))
            ? [.. threads.OrderBy(thread => dmcOrder.IndexOf(thread.Id))]
            : GetDefaultColoursOrder(threads, chart);
        if (transparentColor is { } transparent) palette.Add(new DMCColor(DMCColor.TransparentId, "", transparent, IsTransparent: true));
        OVL.Info($"Processed {palette.Count} final DMC colors");
        return palette;

        // The palette selects cells by their exact colour: a thread that is only near would select none.
        DMCColor ThreadOf(Color color) => FindClosestColor.MatchWithClosesColor(chart, color) is var thread && thread.CurrentColor == color
            ? thread
            : throw new InvalidDataException($"The pattern has the colour #{color.ToHex()}, which is no thread of the chart.");
    }

    public static List<DMCColor> GetDMCPalette(string dmcPaletteCSV)
    {
        List<DMCColor> chart = [];
        foreach (var line in dmcPaletteCSV.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Skip(1))
            if (line.Split(',', StringSplitOptions.TrimEntries) is [{ Length: > 0 } id, var name, var hex, ..] && Color.TryParse(hex, out var color))
                chart.Add(new DMCColor(id, name, color));
        return chart;
    }

    public static List<DMCColor> GetDefaultColoursOrder(List<DMCColor> resultColorList, List<DMCColor> dmcPalette) =>
        [.. resultColorList.OrderBy(thread => dmcPalette.FindIndex(other => other.Id == thread.Id))];
}
