/*
 * Tells which application of the family is running and maps it to its bundle id. An instance
 * copies Current when it is constructed, so a later change of Current reaches only instances made
 * after it.
 */
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Domains.Infrastructure.SKU.UseCases;

/// <summary>Which application of the family is running.</summary>
public sealed class GameplayTypeProvider
{
    /// <summary>Set once, before the application starts.</summary>
    public static GameplayType Current { get; set; } = GameplayType.Coloring;

    public GameplayType GameplayType { get; } = Current;

    public string GetAppBundleID() => GetAppBundleID(GameplayType);

    /// <summary>
    /// A type without an entry throws, so a new application needs its line here.
    /// </summary>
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
