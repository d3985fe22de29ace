/*
 * Measures how long it takes to load and register a component list with as many as 500 entries.
 * SetUp writes the list as a JSON file into a variant folder of its own and only then points
 * Assets.Variant at it; the benchmark reads it through the library's own calls. CleanUp resets the
 * variant before it deletes the folder.
 */
using System.Text.Json;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;

namespace Orvane.Benchmarks;

/// <summary>What each start of a session does with the list of self-registering classes.</summary>
public class TypeRepositoryBenchmarks
{
    private const string Variant = "Benchmark";

    private static string Folder => Path.Combine(AppContext.BaseDirectory, "built", Variant);

    [GlobalSetup]
    public void SetUp()
    {
        // The query is lazy and runs only while the list is serialized; with fewer than 500 public
        // types in the assembly the list is shorter.
        var entries = typeof(Orl).Assembly.GetTypes().Where(type => type.IsPublic).Take(500).Select(type => new
        {
            className = type.FullName,
            assemblyName = type.Assembly.FullName,
            interfaceCacheNames = new { interfacesNames = new[] { type.FullName }, assemblyNames = new[] { type.Assembly.FullName } },
        });
        Directory.CreateDirectory(Folder);
        File.WriteAllText(
            Path.Combine(Folder, LocalTypeRepositoryDB.AssetName + ".json"),
            JsonSerializer.Serialize(new { type = nameof(LocalTypeRepositoryDB), componentTypes = new { implementationCacheNames = entries } }));
        Assets.Variant = Variant;
        Orl.Initialize();
        Orl.AddInterface<IComponentRegister>(new ComponentsProvider());
    }

    [GlobalCleanup]
    public void CleanUp()
    {
        Assets.Variant = null;
        Orl.Initialize();
        Directory.Delete(Folder, recursive: true);
    }

    [Benchmark, Bound("30 ms")]
    public void ReadAndRegister500Types()
    {
        // The list is unloaded at the end of each run, within the measured time.
        Library.Components.Register();
        Assets.Unload(LocalTypeRepositoryDB.Load());
    }
}
