using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Platform;

/// <summary>One of the five games, as the phone knows it.</summary>
/// <param name="Game">As the command line names it.</param>
/// <param name="Scheme">Links that begin so belong to it.</param>
public sealed record InstalledApp(string Game, string Scheme)
{
    /// <summary>What players know all five by.</summary>
    public const string Family = "Sparvelle";

    public static IReadOnlyList<InstalledApp> All { get; } =
    [
        new("coloring", "pelmora"), new("diamond", "diamondpainting"), new("crossstitch", "crossstitch"),
        new("jigsaw", "pelmorajigsaw"), new("blockjigsaw", "blockjigsaw"),
    ];

    public static InstalledApp Running => ByGame(Device.Game);

    public string PackageId => "com.orvanedale." + Game;
    public string IconPath => "Sprites/apps/" + Game;
    public Sprite? Icon => Assets.Load<Sprite>(IconPath);
    public string Name => Terms.Translate("Games/" + Game);

    public static InstalledApp ByGame(string game) => All.First(app => app.Game == game);

    public static InstalledApp? ByPackageId(string? id) => All.FirstOrDefault(app => app.PackageId == id);

    public static InstalledApp? ByLink(string? link) => All.FirstOrDefault(app => link?.StartsWith(app.Scheme + "://", StringComparison.Ordinal) == true);
}
