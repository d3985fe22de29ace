using System.Diagnostics;

namespace Orvane.Game.Tests.Content;

/// <summary>This test program once more, to be killed in the middle of its work.</summary>
internal static class DoomedProcess
{
    /// <param name="folder">Takes what a killed process leaves behind; the test deletes it.</param>
    public static Process Start(string folder, params string[] arguments) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments)
    {
        RedirectStandardOutput = true, Environment = { ["TMPDIR"] = folder },
    })!;
}
