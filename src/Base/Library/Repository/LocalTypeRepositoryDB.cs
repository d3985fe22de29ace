using System.Reflection;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// All classes of one game that register themselves, with the interfaces that each answers. Written by each build, one
/// a game, so that nothing has to search the program when it starts.
/// </summary>
public sealed class LocalTypeRepositoryDB : DataAsset
{
    public const string AssetName = "LocalTypeRepositoryDB_V2";

    /// <summary>The one that came with this build.</summary>
    public static LocalTypeRepositoryDB Load() => Assets.Load<LocalTypeRepositoryDB>(AssetName)
        ?? throw new InvalidOperationException($"The build has written no {AssetName}: its project has to import BuildAssets.targets.");

    [Field] private RepositoryTypes componentTypes = new();
    [Field] private RepositoryTypes controllerTypes = new();
    [Field] private RepositoryTypes popupViewTypes = new();
    [Field] private RepositoryTypes serviceTypes = new();
    [Field] private RepositoryTypes useCaseTypes = new();

    public RepositoryTypes ComponentTypes => componentTypes;
    public RepositoryTypes ControllerTypes => controllerTypes;
    public RepositoryTypes PopupViewTypes => popupViewTypes;
    public RepositoryTypes ServiceTypes => serviceTypes;
    public RepositoryTypes UseCaseTypes => useCaseTypes;

    // To find classes by their names takes longer than to read the list: other threads begin with it, and nobody has to wait for them.
    protected override void OnLoaded()
    {
        Task.Run(() => serviceTypes.FindAhead(static service => service.FindMark<AutoRegister>()));
        Task.Run(() => useCaseTypes.FindAhead(static useCase => useCase.FindMark<AutoRegisterUseCase>()));
        foreach (var types in (ReadOnlySpan<RepositoryTypes>)[popupViewTypes, componentTypes, controllerTypes])
            Task.Run(() => types.FindAhead());
    }
}

/// <summary>The self-registering classes of one kind, ordered by assembly.</summary>
public sealed class RepositoryTypes
{
    [Field] private List<ImplementationCacheName> implementationCacheNames = [];

    public IReadOnlyList<ImplementationCacheName> ImplementationCacheNames => implementationCacheNames;
    public int Count => implementationCacheNames.Count;

    internal void Replace(IEnumerable<ImplementationCacheName> entries) => implementationCacheNames = [.. entries];

    internal void FindAhead(Action<ImplementationCacheName>? findMark = null)
    {
        foreach (var entry in implementationCacheNames)
        {
            if (entry.FindClass() is null) continue;

            entry.InterfaceCacheNames.FindInterfaces();
            findMark?.Invoke(entry);
        }
    }
}

/// <summary>One self-registering class.</summary>
public sealed class ImplementationCacheName
{
    [Field] private string className = "";
    [Field] private string assemblyName = "";
    [Field] private InterfaceCacheNames interfaceCacheNames = new();
    [Field] private string enumName = "";

    private Type? found;
    private Attribute? mark;

    public ImplementationCacheName() { }

    internal ImplementationCacheName(Type type, IEnumerable<Type> interfaces, string enumName = "")
    {
        className = type.FullName!;
        assemblyName = type.Assembly.FullName!;
        interfaceCacheNames = new InterfaceCacheNames(interfaces);
        this.enumName = enumName;
    }

    public string ClassName => className;
    public string AssemblyName => assemblyName;
    public InterfaceCacheNames InterfaceCacheNames => interfaceCacheNames;

    /// <summary>Of a popup view, the kind of popup that it serves.</summary>
    public string EnumName => enumName;

    /// <summary>The class itself; none when the program does not hold it.</summary>
    public Type? FindClass() => found ??= Type.GetType($"{className}, {assemblyName}");

    /// <summary>The mark by which the class registers itself.</summary>
    public T FindMark<T>() where T : Attribute => (T)(mark ??= FindClass()!.GetCustomAttribute<T>()!);
}

/// <summary>The interfaces that a class answers, and at the same places the assemblies that declare them.</summary>
public sealed class InterfaceCacheNames
{
    [Field] private string[] interfacesNames = [];
    [Field] private string[] assemblyNames = [];

    private Type[]? found;

    public InterfaceCacheNames() { }

    internal InterfaceCacheNames(IEnumerable<Type> interfaces)
    {
        interfacesNames = [.. interfaces.Select(type => type.FullName!)];
        assemblyNames = [.. interfaces.Select(type => type.Assembly.FullName!)];
    }

    public IReadOnlyList<string> InterfacesNames => interfacesNames;
    public IReadOnlyList<string> AssemblyNames => assemblyNames;

    public Type[] FindInterfaces() => found ??= [.. interfacesNames.Zip(assemblyNames,
        (name, assembly) => Type.GetType($"{name}, {assembly}", throwOnError: true)!)];
}
