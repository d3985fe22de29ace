namespace Orvane.Engine;

/// <summary>
/// What the build knows of the program's classes: their names, and which of their members asset files may preset. To ask the classes
/// themselves takes a tenth of a start, and a natively compiled program cannot tell all of it.
/// </summary>
internal sealed class ClassList
{
    // Whoever asks while another thread reads waits for it, and does not read all a second time.
    private static readonly Lazy<ClassList> Built = new(() => new ClassList(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "built", "Classes.txt"))));

    private readonly Dictionary<string, string[]> members = [];

    /// <param name="text">"# Assembly" before its classes, and a line for each: "Full.Name first second=otherName".</param>
    private ClassList(string text)
    {
        var assembly = "";
        List<(string SimpleName, string FullName)> classes = [];
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            if (line.StartsWith("# ")) assembly = line[2..].ToString();
            if (line.IsEmpty || line[0] == '#') continue;

            var words = line.ToString().Split(' ');
            if (words.Length > 1) members[words[0]] = words[1..];
            // Nobody names a class with parameters.
            if (!words[0].Contains('`')) classes.Add((words[0][(words[0].LastIndexOfAny(['.', '+']) + 1)..], $"{words[0]}, {assembly}"));
        }

        ByName = classes.ToLookup(static found => found.SimpleName, static found => found.FullName);
    }

    /// <summary>The classes of each simple name: "Full.Name, Assembly".</summary>
    public ILookup<string, string> ByName { get; }

    public static ClassList OfProgram => Built.Value;

    /// <summary>The members that a class itself declares for asset files, in their order, as "name" or "name=otherName".</summary>
    public string[] MembersOf(Type type) => members.GetValueOrDefault((type.IsGenericType ? type.GetGenericTypeDefinition() : type).FullName!) ?? [];
}
