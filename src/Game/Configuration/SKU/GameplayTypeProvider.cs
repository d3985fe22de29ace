using Orvane.Engine;

namespace Orvane.Configuration.Sku;

/// <summary>Which application of the family is running.</summary>
public sealed class GameplayTypeProvider
{
    public GameplayType GameplayType { get; } = Device.Game switch
    {
        "coloring" => GameplayType.Coloring,
        "jigsaw" => GameplayType.Jigsaw,
        "blockjigsaw" => GameplayType.BlockJigsaw,
        "diamond" => GameplayType.DiamondPainting,
        "crossstitch" => GameplayType.CrossStitch,
        var game => throw new NotSupportedException($"There is no game '{game}'."),
    };

    public string GetAppBundleID() => GetAppBundleID(GameplayType);

    public static string GetAppBundleID(GameplayType gameplayType) => gameplayType switch
    {
        GameplayType.Coloring => "com.orvanedale.coloring",
        GameplayType.Jigsaw => "com.orvanedale.jigsaw",
        GameplayType.BlockJigsaw => "com.orvanedale.blockjigsaw",
        GameplayType.DiamondPainting => "com.orvanedale.diamond",
        GameplayType.CrossStitch => "com.orvanedale.crossstitch",
        _ => throw new NotSupportedException("Not supported SKU"),
    };
}
