using System.Collections.Concurrent;

namespace Orvane.Engine;

/// <summary>Takes changed asset files into the running program, while it runs from its source folder.</summary>
internal sealed class AssetWatcher : IDisposable
{
    private readonly ConcurrentDictionary<string, long> changed = new();
    private readonly FileSystemWatcher watcher;

    public AssetWatcher(string folder)
    {
        watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true };
        watcher.Changed += Note;
        watcher.Created += Note;
        watcher.Renamed += Note;
        // It looks into each folder first, which no frame has to wait for.
        Beginning = Task.Run(() => watcher.EnableRaisingEvents = true);
    }

    /// <summary>What is saved before its end goes unseen.</summary>
    public Task Beginning { get; }

    /// <summary>Called once a frame. Editors write in several steps: a file is taken when it has rested for a moment.</summary>
    public void Step()
    {
        if (changed.IsEmpty) return;

        foreach (var (file, since) in changed)
        {
            if (Environment.TickCount64 - since < 100 || !changed.TryRemove(file, out _) || !File.Exists(file)) continue;

            if (Path.GetFileName(Path.GetDirectoryName(file)) == "Scenes") Scenes.Renew(Path.GetFileNameWithoutExtension(file));
            else Assets.Renew(file);
        }
    }

    public void Dispose() => Beginning.ContinueWith(_ => watcher.Dispose(), TaskScheduler.Default);

    private void Note(object sender, FileSystemEventArgs change) => changed[change.FullPath] = Environment.TickCount64;
}
