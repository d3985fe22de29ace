using System.Reflection;
using System.Text.RegularExpressions;
using Orvane.Engine;

namespace Orvane.Tours.Tests;

/// <summary>Services, use cases, popups and texts are found by name when they are first needed; one that is missing compiles all the same.</summary>
public partial class WiringTour
{
    /// <summary>Shared code that names these runs only in the games that bring them; the template registers its own by hand.</summary>
    private static readonly string[] OfSomeGames =
        ["IArtsCrawler", "IGridPreviewProviderUseCase", "IAdjustBoardDimensionsUseCase", "IGameStartUseCase", "IScreenDragUseCase", "IGameBoardComponent"];

    [Theory]
    [InlineData("coloring", "Coloring")]
    [InlineData("diamond", "GridPainting DiamondPainting")]
    [InlineData("crossstitch", "GridPainting CrossStitch")]
    [InlineData("jigsaw", "Puzzles Jigsaw")]
    [InlineData("blockjigsaw", "Puzzles BlockJigsaw")]
    public void A_game_finds_all_that_its_code_names(string game, string gameplays)
    {
        using var tour = new Tour($"--game {game}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.WaitForArt();

        string[] rooms = ["Base", "Game", .. gameplays.Split(' ').Select(name => $"Gameplays/{name}")];
        var types = rooms.SelectMany(room => Assembly.Load($"Orvane.{room.Replace('/', '.')}").GetTypes()).Where(type => !type.IsNested).ToLookup(type => type.Name);
        var code = rooms.SelectMany(room => Read($"src/{room}", "*.cs")).ToList();
        var (services, useCases, components) = (Orl.GetServiceProvider()!, Orl.Get<IUseCaseProvider>()!, Orl.Get<IComponentsProvider>()!);
        var categories = Terms.All.Select(term => term.Split('/')[0]).ToHashSet();

        List<string> missing =
        [
            .. Missing(code, Service(), name => types[name].All(type => !type.IsInterface) || types[name].Any(type => Orl.Has(type) || services.Find(type) is not null)),
            .. Missing(code, UseCase(), name => types[name].Any(useCases.IsRegistered) || OfSomeGames.Contains(name)),
            .. Missing(code, Component(), name => types[name].Any(components.IsRegistered) || OfSomeGames.Contains(name)),
            .. Missing(code, Popup(), name => HasAsset($"Prefabs/Popups/{name}") || HasAsset($"Prefabs/DocumentPopups/{name}")),
            .. Missing(code, Text(), name => !categories.Contains(name.Split('/')[0]) || Terms.Has(name) || HasAsset(name)),
            .. Missing(Read("assets", "*.xml"), Label(), Terms.Has),
        ];
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    private static bool HasAsset(string name) =>
        Path.Combine(PersistentData.AppData, "Resources", name) is var path && (Directory.Exists(path) || File.Exists(path + ".xml") || File.Exists(path + ".json"));

    private static IEnumerable<(string File, string Text)> Read(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(PersistentData.AppData, "..", folder), pattern, SearchOption.AllDirectories)
            .Select(path => (Path.GetFileName(path), File.ReadAllText(path)));

    private static IEnumerable<string> Missing(IEnumerable<(string File, string Text)> files, Regex naming, Func<string, bool> isThere) =>
        from file in files
        from name in naming.Matches(file.Text).Select(match => match.Groups["name"].Value).Distinct()
        where !isThere(name)
        select $"{file.File} names {name}";

    [GeneratedRegex(@"GetDependency<(?<name>I[A-Z]\w+)>|\[Inject\] (?:\w+ )+?(?<name>I[A-Z]\w+) \w+ = null!")]
    private static partial Regex Service();

    [GeneratedRegex(@"CreateUseCase<(?<name>I[A-Z]\w+)>")]
    private static partial Regex UseCase();

    [GeneratedRegex(@"CreateComponent<(?<name>I[A-Z]\w+)>")]
    private static partial Regex Component();

    [GeneratedRegex(@"\bPopupType\.(?!None\b)(?<name>[A-Z]\w+)")]
    private static partial Regex Popup();

    // A text that ends in an underscore is the beginning of several.
    [GeneratedRegex("""(?<!\$)"(?<name>\w+/\w*[^\W_])" """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Text();

    [GeneratedRegex("""\bterm="(?<name>[^"]+)" """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Label();
}
