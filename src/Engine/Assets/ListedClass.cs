namespace Orvane.Engine;

/// <summary>
/// What the build knows of the program's classes: their names, which of their members asset files may preset, and which callbacks they
/// override. To ask the classes themselves takes a tenth of a start, and a natively compiled program cannot tell all of it.
/// </summary>
/// <param name="FullName">With its namespace, and with the classes that it lies in.</param>
/// <param name="Members">Those that the class itself declares for asset files, in their order, as "name" or "name=otherName".</param>
/// <param name="Callbacks">Those of <see cref="Behaviour"/> that the class itself overrides.</param>
internal sealed record ListedClass(string FullName, string Assembly, string[] Members, string[] Callbacks)
{
    // "Name Full.Name Assembly first second=otherName OnUpdate()", in the order of the names: a start needs one class in twenty, and reads
    // no other line. Whoever asks while another thread reads the file waits for it, and does not read it a second time.
    private static readonly Lazy<string[]> Lines = new(static () => File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "built", "Classes.txt")));

    /// <summary>The classes of that name, which is the last part of their full names.</summary>
    public static IEnumerable<ListedClass> Find(string name)
    {
        var beginning = name + ' ';
        var first = ~Array.BinarySearch(Lines.Value, beginning, StringComparer.Ordinal);
        return Lines.Value.Skip(first).TakeWhile(line => line.StartsWith(beginning, StringComparison.Ordinal)).Select(Read);
    }

    /// <summary>What is known of that class; none of one that is not the program's own.</summary>
    public static ListedClass? Of(Type type)
    {
        var named = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
        return Find(named.Name).FirstOrDefault(listed => listed.FullName == named.FullName);
    }

    public static IEnumerable<ListedClass> All => Lines.Value.Select(Read);

    private static ListedClass Read(string line)
    {
        var words = line.Split(' ');
        var callbacks = Array.FindAll(words, static word => word.EndsWith("()", StringComparison.Ordinal));
        return new(words[1], words[2], words[3..^callbacks.Length], [.. callbacks.Select(static callback => callback[..^2])]);
    }
}
