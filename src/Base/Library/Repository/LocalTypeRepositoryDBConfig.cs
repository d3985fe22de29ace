using Orvane.Engine;

namespace Orvane.Library;

/// <summary>What one game takes of the program: which classes it leaves out, and whose answer it takes where several gameplays have one.</summary>
public sealed class LocalTypeRepositoryDBConfig : DataAsset
{
    public const string AssetName = "LocalTypeRepositoryDBConfig";

    [Field] private string[] excludedAssemblies = [];
    [Field] private string[] includedAssemblies = [];

    public LocalTypeRepositoryDBConfig() { }

    public LocalTypeRepositoryDBConfig(string[] excludedAssemblies, string[] includedAssemblies) =>
        (this.excludedAssemblies, this.includedAssemblies) = (excludedAssemblies, includedAssemblies);

    public IReadOnlyList<string> ExcludedAssemblies => excludedAssemblies;
    public IReadOnlyList<string> IncludedAssemblies => includedAssemblies;

    /// <summary>Whether the full name of the class holds an excluded fragment and no included one.</summary>
    public bool IsTypeExcluded(Type type) =>
        excludedAssemblies.Any(type.FullName!.Contains) && !includedAssemblies.Any(type.FullName!.Contains);

    /// <summary>Whether the name holds an included fragment. Mind that "Jigsaw" is also in "BlockJigsaw": write ".Jigsaw".</summary>
    public bool IsAssemblyIncluded(string assemblyName) => includedAssemblies.Any(assemblyName.Contains);
}
