using System.Reflection;

namespace Orvane.ContentMaker.Library;

/// <summary>The source pictures, which travel inside this assembly.</summary>
internal static class Resources
{
    private static readonly Assembly Home = typeof(Resources).Assembly;

    // Built on Windows, folders within the names end with its own stroke.
    private static readonly Dictionary<string, string> Known = Home.GetManifestResourceNames().ToDictionary(name => name.Replace('\\', '/'));

    public static IEnumerable<string> Names => Known.Keys.Order(StringComparer.Ordinal);

    public static Stream Open(string name) => Known.TryGetValue(name, out var known)
        ? Home.GetManifestResourceStream(known)!
        : throw new FileNotFoundException($"There is no source picture '{name}'.");
}
