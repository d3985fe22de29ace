using Orvane.Engine;

namespace Orvane.Desktop;

/// <summary>A private folder among the system's temporary files. It goes with the program, or with a later start if that was killed.</summary>
internal static class TemporaryFolder
{
    private const string Beginning = "orvane-run-";
    private const string Mark = "running";

    public static string Make()
    {
        var folder = Directory.CreateTempSubdirectory(Beginning).FullName;
        var mark = Files.TakeTurn(Path.Combine(folder, Mark));
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            mark.Dispose();
            Files.DeleteFolder(folder);
        };
        return folder;
    }

    public static void RemoveLeftOver()
    {
        foreach (var folder in Directory.EnumerateDirectories(Path.GetTempPath(), Beginning + "*"))
        {
            try
            {
                // Nobody else can hold the mark of a program that runs.
                using (new FileStream(Path.Combine(folder, Mark), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) { }
                Files.DeleteFolder(folder);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // It is in use, or another user's.
            }
        }
    }
}
