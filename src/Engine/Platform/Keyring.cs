using System.ComponentModel;
using System.Diagnostics;

namespace Orvane.Engine;

/// <summary>Secrets that a person types in. They go to the desktop's keyring where one answers, and else last for the run; never to a file.</summary>
/// <param name="usesSystem">Whether to ask the desktop, which is done through its program "secret-tool".</param>
public sealed class Keyring(bool usesSystem)
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    private readonly Dictionary<string, string> known = [];

    /// <summary>Empty if there is none.</summary>
    public string Read(string name) => known.TryGetValue(name, out var secret) ? secret : known[name] = Ask(["lookup"], name);

    public void Keep(string name, string secret)
    {
        known[name] = secret;
        Ask(["store", "--label", name], name, secret);
    }

    public void Forget(string name)
    {
        known[name] = "";
        Ask(["clear"], name);
    }

    private string Ask(string[] command, string name, string secret = "")
    {
        if (!usesSystem) return "";

        try
        {
            using var tool = Process.Start(new ProcessStartInfo("secret-tool", [.. command, "application", "orvane", "name", name])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            })!;
            tool.StandardInput.Write(secret);
            tool.StandardInput.Close();
            if (tool.WaitForExit(LongestWait)) return tool.ExitCode == 0 ? tool.StandardOutput.ReadToEnd().Trim() : "";

            tool.Kill();
        }
        catch (Exception failure) when (failure is Win32Exception or IOException)
        {
            Log.Warning($"No keyring answers, so '{name}' is only known until the program ends.");
        }
        return "";
    }
}
