using Orvane.Engine;

namespace Orvane.Configuration.Sku;

/// <summary>Which application of the family is running.</summary>
public sealed class GameplayTypeProvider
{
    /// <summary>The games by the names that the command line, data folders and buckets use.</summary>
    private static readonly Dictionary<string, GameplayType> Games = new()
    {
        ["coloring"] = GameplayType.Coloring,
        ["jigsaw"] = GameplayType.Jigsaw,
        ["blockjigsaw"] = GameplayType.BlockJigsaw,
        ["diamond"] = GameplayType.DiamondPainting,
        ["crossstitch"] = GameplayType.CrossStitch,
    };

    public GameplayType GameplayType { get; } =
        Games.TryGetValue(Device.Game, out var gameplayType) ? gameplayType : throw new NotSupportedException($"There is no game '{Device.Game}'.");

    public string GetAppBundleID() => GetAppBundleID(GameplayType);

    public static string GetAppBundleID(GameplayType gameplayType) =>
        Games.FirstOrDefault(game => game.Value == gameplayType).Key is { } name ? "com.orvanedale." + name : throw new NotSupportedException("Not supported SKU");
}
