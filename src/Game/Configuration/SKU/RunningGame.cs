using Orvane.Engine;

namespace Orvane.Configuration.Sku;

/// <summary>Which application of the family is running.</summary>
public static class RunningGame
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

    public static GameplayType Type =>
        Games.TryGetValue(Device.Game, out var gameplayType) ? gameplayType : throw new NotSupportedException($"There is no game '{Device.Game}'.");

    public static string GetAppBundleID() => GetAppBundleID(Type);

    public static string GetAppBundleID(GameplayType gameplayType) =>
        Games.FirstOrDefault(game => game.Value == gameplayType).Key is { } name ? "com.orvanedale." + name : throw new NotSupportedException("Not supported SKU");
}
