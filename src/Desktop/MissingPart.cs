using Orvane.Engine;

namespace Orvane.Desktop;

/// <summary>An interrupted update, or a careless hand, leaves a program of which a part is missing. It may be any, so the system alone tells of it.</summary>
internal static class MissingPart
{
    public const string Sentence = "A part of the program is missing. Please unpack the whole zip, and start it from there.";

    public static bool IsBehind(Exception failure)
    {
        for (var cause = failure; cause is not null; cause = cause.InnerException)
        {
            if (cause is HostException) return false;
            if (cause is DllNotFoundException or BadImageFormatException or FileLoadException) return true;
            // An assembly has only a name, and no path.
            if (cause is FileNotFoundException { FileName: { } name } && !Path.IsPathRooted(name)) return true;
            if (cause is FileNotFoundException or DirectoryNotFoundException && cause.Message.Contains(AppContext.BaseDirectory)) return true;
            // In the source folder somebody is just changing them, and wants to know more.
            if (cause is AssetException or TypeLoadException && !PersistentData.RunsFromSource) return true;
        }

        return false;
    }
}
