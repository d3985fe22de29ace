using System.Runtime.CompilerServices;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Game.Tests.Content;

public class KilledWhileDownloadingTests
{
    private const int Kills = 12;

    [Fact]
    public void No_half_file_counts_as_a_whole_one()
    {
        var files = 0;
        Parallel.For(0, Kills, new ParallelOptions { MaxDegreeOfParallelism = 4 }, kill => Interlocked.Add(ref files, DownloadUntilKilled(kill)));
        Assert.True(files >= Kills);
    }

    /// <returns>How many files there are, all of them whole.</returns>
    private static int DownloadUntilKilled(int seed)
    {
        var folder = Directory.CreateTempSubdirectory("orvane-killed-").FullName;
        try
        {
            using var writer = DoomedProcess.Start(folder, FileWriter.Argument, "1");
            var data = writer.StandardOutput.ReadLine()!;
            writer.StandardOutput.ReadLine();
            Thread.Sleep(new Random(seed).Next(60));
            writer.Kill();
            writer.WaitForExit();
            var files = Directory.GetFiles(Path.Combine(data, "Remote"), "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".part")).ToList();
            foreach (var file in files) Assert.True(FileWriter.IsWhole(File.ReadAllBytes(file)), file);
            return files.Count;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}

/// <summary>The process that is killed while it downloads the same files again and again, on all three ways.</summary>
internal static class FileWriter
{
    public const string Argument = "--download-files";
    private const int Length = 400_000;

    public static bool IsWhole(byte[] content) => content.Length == Length && content.AsSpan().IndexOfAnyExcept(content[0]) < 0;

    // The test program's own entry point belongs to the test runner: this comes before it.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void RunIfAsked()
    {
        if (Environment.GetCommandLineArgs() is not [_, Argument, _]) return;

        using var world = new ContentWorld();
        Console.WriteLine(PersistentData.Folder);
        var version = 0;
        world.Network.Answer("GET", _ => Task.FromResult(new WebResponse { Result = WebResult.Success, Status = 200, Bytes = Make(++version) }));
        var resources = LibraryWorld.Get<IContentResourcesProvider>();
        var images = LibraryWorld.Get<IImageDiskCache>();
        // Not for ever: whoever is to kill it may have been killed.
        for (var began = Environment.TickCount64; Environment.TickCount64 - began < 300_000;)
        {
            var ended = 0;
            for (var place = 0; place < 3; place++)
            {
                new RemoteDataBytes($"art_{place}/zipFile.bytes").DownloadRemoteData(new(_ => ended++), retryWhenFailed: true, solidTimeout: false);
                _ = Count(images.Put($"art_{place}/previews/x", Make(++version), "png"));
                var path = $"text_{++version}";
                var definition = new ResourceDefinitionFactory().Create(path, ResourceType.TextFile, new ResourceDownloadingInfo(path, ContentWorld.Bucket));
                _ = Count(resources.GetResourceAsync(definition, "", TaskPriority.High).Promise);
            }

            world.Host.Until(() => ended == 9);
            Console.WriteLine(version);

            async Task Count(Task task)
            {
                await task;
                ended++;
            }
        }

        Environment.Exit(0);
    }

    private static byte[] Make(int version)
    {
        var content = new byte[Length];
        Array.Fill(content, (byte)(1 + version % 100));
        return content;
    }
}
