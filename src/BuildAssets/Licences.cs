using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Orvane.BuildAssets;

/// <summary>Tells whose work a published program contains, and by which licences: nearly all of these ask for it beside each copy.</summary>
internal static class Licences
{
    // The packages of font and window name only who packed them.
    private const string Beginning = """
        This program contains the work of others. A list tells whose it is, and by which licence;
        all texts that came with it follow. Where the list has only the name of a licence, such as MIT,
        its text is among these, too, or at an address like https://spdx.org/licenses/MS-PL.html.

        The letters are Open Sans, Copyright 2020 The Open Sans Project Authors
        (https://github.com/googlefonts/opensans), under the SIL Open Font License, Version 1.1
        (https://scripts.sil.org/OFL).

        The window is opened by SDL, by Sam Lantinga and others (https://www.libsdl.org),
        under the zlib licence.
        """;

    public static string Gather(string restored, IEnumerable<string> runtimes)
    {
        var packages = FindPackages(restored).Concat(runtimes).Select(folder => (Folder: folder, About: ReadAbout(folder))).ToList();
        var texts =
            from package in packages
            from file in Directory.GetFiles(package.Folder, "*", SearchOption.AllDirectories)
            where Regex.IsMatch(Path.GetFileName(file), @"(licen[cs]e|notice|copying|copyright)[^.]*(\.txt|\.md)?$", RegexOptions.IgnoreCase)
            // Many bring the same, some with other line ends.
            group package.About["id"] by File.ReadAllText(file).ReplaceLineEndings().Trim() into text
            select $"{new string('=', 80)}\n{string.Join('\n', text)}\n\n{text.Key}";

        // Without its own line ends, older Windows shows all in one line.
        return string.Join("\n\n", [Beginning, .. packages.Select(package => Describe(package.About)), .. texts]).ReplaceLineEndings("\r\n");
    }

    // Packages that only help to build have no runtime files.
    private static IEnumerable<string> FindPackages(string restored)
    {
        var assets = JsonNode.Parse(File.ReadAllText(restored))!;
        var homes = assets["packageFolders"]!.AsObject().Select(home => home.Key).ToList();
        return assets["targets"]!.AsObject().Last().Value!.AsObject()
            .Where(library => (string?)library.Value!["type"] == "package" && library.Value["runtime"] is not null)
            .Select(library => (string)assets["libraries"]![library.Key]!["path"]!)
            .Select(path => homes.Select(home => Path.Combine(home, path)).First(Directory.Exists));
    }

    private static Dictionary<string, string> ReadAbout(string package) =>
        XDocument.Load(Directory.GetFiles(package, "*.nuspec")[0]).Root!.Elements().First().Elements()
            .ToDictionary(entry => entry.Name.LocalName, entry => entry.Attribute("url")?.Value ?? entry.Value);

    private static string Describe(Dictionary<string, string> about)
    {
        string?[] lines = [$"{about["id"]} {about["version"]}, by {about["authors"]}", Find("copyright"), Find("license") ?? Find("licenseUrl"), Find("projectUrl") ?? Find("repository")];
        return string.Join('\n', lines.OfType<string>());

        string? Find(string entry) => about.GetValueOrDefault(entry);
    }
}
