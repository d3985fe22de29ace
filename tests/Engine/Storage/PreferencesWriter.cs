using System.Runtime.CompilerServices;

namespace Orvane.Engine.Tests.Storage;

/// <summary>The process that is killed while it writes.</summary>
internal static class PreferencesWriter
{
    public const string Argument = "--write-preferences";

    public static readonly string[] Keys = [.. Enumerable.Range(0, 20).Select(number => $"key{number}")];

    // The test program's own entry point belongs to the test runner: this comes before it.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void RunIfAsked()
    {
        if (Environment.GetCommandLineArgs() is not [_, Argument, var database]) return;

        using var store = new PreferenceStore(database);
        // Not for ever: whoever is to kill it may have been killed.
        var began = Environment.TickCount64;
        for (var frame = store.Find(Keys[0]) is string last ? int.Parse(last.TrimEnd()) + 1 : 1; Environment.TickCount64 - began < 300_000; frame++)
        {
            foreach (var key in Keys) store.Set(key, frame.ToString().PadRight(5000));
            store.EndFrame(frame);
            // While the log is being folded, a frame's changes go with a later one.
            if (!store.IsBehind) Console.WriteLine(frame);
        }

        Environment.Exit(0);
    }
}
