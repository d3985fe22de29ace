using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using Orvane.BuildAssets;
using Orvane.Engine;
using Orvane.Library;

// Called when publishing: the text to write, what was restored, and the folders of .NET itself.
if (args is ["--licences", var text, var restored, .. var runtimes])
{
    File.WriteAllText(text, Licences.Gather(restored, runtimes));
    return 0;
}

// Called by the build: the folder of the program just built, and the number of the build if it has one.
if (args.Length == 0)
{
    Console.Error.WriteLine("Usage: buildassets PROGRAM-FOLDER [BUILD-ID]");
    return 1;
}

var program = args[0];
var built = Path.Combine(program, "built");
Directory.CreateDirectory(built);
File.WriteAllLines(Path.Combine(built, "Classes.txt"), ClassLister.List(Directory.GetFiles(program, "Orvane.*.dll")));

var common = new[] { "Orvane.Base", "Orvane.Game", "Orvane.Platform" }.Where(Exists).Select(Load).ToList();
var gameplays = Directory.GetFiles(program, "Orvane.Gameplays.*.dll").Select(Path.GetFileNameWithoutExtension).Where(name => !name!.EndsWith(".Tests")).Select(Load!).ToList();
File.WriteAllText(Path.Combine(program, "NativeLists.xml"), NativeLists.Write([typeof(DataAsset).Assembly, .. common, .. gameplays]));

// A game sees its own gameplay and what that builds on, and nothing of the others.
foreach (var gameplay in gameplays)
{
    // What others build on is no game itself.
    if (gameplays.Any(other => SharedBy(other).Contains(gameplay))) continue;

    Assembly[] own = [.. SharedBy(gameplay), gameplay];
    WriteLists(Path.Combine(built, gameplay.GetName().Name!.Split('.')[^1]), [.. common, .. own], new LocalTypeRepositoryDBConfig([], [.. own.Select(assembly => assembly.GetName().Name!)]));
}

// Tests of the application alone answer themselves for what a gameplay would bring.
var tests = Directory.GetFiles(program, "Orvane.*.Tests.dll").Select(Assembly.LoadFrom);
WriteLists(built, [.. common, .. tests], new LocalTypeRepositoryDBConfig());

// Written last: the build takes it as the sign that all of them are up to date.
File.WriteAllText(Path.Combine(built, "BuildInfoAsset.json"), JsonSerializer.Serialize(new
{
    type = "BuildInfoAsset",
    buildId = args.ElementAtOrDefault(1) ?? "",
    commitGuid = AskGit("rev-parse HEAD"),
    branchName = AskGit("branch --show-current"),
}));
return 0;

bool Exists(string name) => File.Exists(Path.Combine(program, name + ".dll"));

Assembly Load(string name) => Assembly.LoadFrom(Path.Combine(program, name + ".dll"));

IEnumerable<Assembly> SharedBy(Assembly gameplay) => gameplays.Where(other => gameplay.GetReferencedAssemblies().Any(name => name.Name == other.GetName().Name));

static void WriteLists(string folder, List<Assembly> modules, LocalTypeRepositoryDBConfig config)
{
    var types = new TypeRepositoryBuilder(modules, config, warning => Console.WriteLine($"buildassets : warning : {warning}")).Build();
    AssetWriter.Write(folder, LocalTypeRepositoryDB.AssetName, types);
    AssetWriter.Write(folder, LocalTypeRepositoryDBConfig.AssetName, config);
    AssetWriter.Write(folder, OrvaneObjectRepository.AssetName, OrvaneObjectRepository.Build(modules));
}

static string AskGit(string question)
{
    try
    {
        using var git = Process.Start(new ProcessStartInfo("git", question) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        return git.StandardOutput.ReadToEnd().Trim();
    }
    catch (System.ComponentModel.Win32Exception)
    {
        // Built from an archive, on a machine without git.
        return "";
    }
}
