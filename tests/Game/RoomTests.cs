using System.Text.RegularExpressions;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests;

/// <summary>The rooms of src/Game share one assembly, so the compiler cannot keep them apart.</summary>
public partial class RoomTests
{
    /// <summary>The classes that all games have in common.</summary>
    internal static readonly IEnumerable<Type> Application = [.. typeof(OrvaneObject).Assembly.GetTypes(), .. typeof(IAnalyticsLogger).Assembly.GetTypes()];

    private static readonly string[][] Floors =
    [
        ["Toolkit", "Services", "Configuration", "Content", "BusinessLogic", "ArtScene", "UI"],
        ["MultiMetaGame", "Social"],
        ["Tools", "Bootstrap"],
    ];

    [Fact]
    public void A_room_names_no_class_of_a_higher_floor()
    {
        using var host = new HeadlessHost();
        var root = Path.Combine(PersistentData.AppData, "../src/Game");
        var files = (from path in Directory.GetFiles(root, "*.cs", SearchOption.AllDirectories)
                     let name = Path.GetRelativePath(root, path).Replace('\\', '/')
                     let floor = Array.FindIndex(Floors, rooms => rooms.Any(room => name.StartsWith(room + "/", StringComparison.Ordinal)))
                     // This one lists what makes the configuration of all rooms.
                     where floor >= 0 && !name.EndsWith("/GenericConfigurationResolver.cs", StringComparison.Ordinal)
                     select (Name: name, Floor: floor, Code: CommentOrText().Replace(File.ReadAllText(path), " "))).ToList();
        var declarations = files.SelectMany(file => Declaration().Matches(file.Code).Select(match => (
            Name: match.Groups["name"].Value, IsClass: match.Groups["kind"].Value == "class", file.Floor, Space: Namespace().Match(file.Code).Groups[1].Value)));
        var lowest = declarations.GroupBy(type => type.Name).ToDictionary(types => types.Key, types => types.MinBy(type => type.Floor));

        Assert.Empty(
            from file in files
            from name in TypeName().Matches(file.Code).Select(match => match.Value).Distinct()
            let type = lowest.GetValueOrDefault(name)
            where type.IsClass && type.Floor > file.Floor && file.Code.Contains(type.Space + ";")
            select $"{file.Name} names {name}");
    }

    // Services are found by their interface: one that asks for the twin compiles, and never gets an answer.
    [Fact]
    public void No_interface_is_declared_twice() => Assert.Empty(
        Application.Where(type => type is { IsInterface: true, IsNested: false })
            .GroupBy(type => type.Name).Where(twins => twins.Count() > 1).SelectMany(twins => twins.Select(type => type.FullName)));

    [GeneratedRegex("""//[^\n]*|"(?:\\.|[^"\\\n])*" """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex CommentOrText();

    [GeneratedRegex(@"^(?:\w+ )*?(?<kind>class|interface|enum|struct|record)(?: struct| class)? (?<name>\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    [GeneratedRegex(@"(?<![\w.])[A-Z]\w*(?! (\{ get|=>|= ))\b")]
    private static partial Regex TypeName();
}
