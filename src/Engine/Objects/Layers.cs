namespace Orvane.Engine;

/// <summary>The numbers of the named layers. A mask has a bit for each layer: <see cref="MaskOf"/>.</summary>
public static class Layers
{
    private static readonly string[] Names =
    [
        "Default", "", "IgnoreRays", "", "", "UI", "", "", "Art", "ArtSelection", "DiamondBoard", "Stitches", "Piece", "UnderBoard", "Hand",
    ];

    /// <summary>All layers but the one that rays ignore.</summary>
    public const int RayMask = -5;

    public static IEnumerable<string> Known => Names.Where(name => name.Length > 0);

    /// <summary>The number of a layer; −1 when there is none of that name.</summary>
    public static int Find(string name) => name.Length == 0 ? -1 : Array.IndexOf(Names, name);

    public static int MaskOf(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            mask |= Find(name) is >= 0 and var layer ? 1 << layer : throw new ArgumentException($"There is no layer '{name}'{Spelling.Hint(name, Known)}");
        return mask;
    }
}
