using System.Reflection;

namespace Orvane.ContentMaker.Library;

/// <summary>The source pictures, which travel inside this assembly.</summary>
internal static class Resources
{
    private static readonly Assembly Home = typeof(Resources).Assembly;

    public static IEnumerable<string> Names => Home.GetManifestResourceNames().Select(name => name.Replace('\\', '/')).Order(StringComparer.Ordinal);

    public static Stream Open(string name) =>
        Home.GetManifestResourceStream(name) ?? Home.GetManifestResourceStream(name.Replace('/', '\\')) ??
        throw new FileNotFoundException($"There is no source picture '{name}'.");
}
