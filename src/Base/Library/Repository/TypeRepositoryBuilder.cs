using System.Reflection;

namespace Orvane.Library;

/// <summary>Lists the self-registering classes of one game; part of the build.</summary>
/// <param name="modules">The assemblies to look through.</param>
/// <param name="config">The choices of the game.</param>
/// <param name="warn">Is told what may be a mistake.</param>
public sealed class TypeRepositoryBuilder(IEnumerable<Assembly> modules, LocalTypeRepositoryDBConfig config, Action<string> warn)
{
    private static readonly string[] PopupBases = ["UIPopupView", "UIPopup", "GenericUiDocumentPopup"];

    private readonly List<Type> _types =
        [.. modules.SelectMany(module => module.GetTypes()).Where(type => type.BaseType is not null && !config.IsTypeExcluded(type))];

    public LocalTypeRepositoryDB Build()
    {
        var repository = new LocalTypeRepositoryDB();
        repository.ComponentTypes.Replace(ChooseVariants(Find<AutoRegisterComponent>(typeof(OrvaneComponent))));
        repository.ControllerTypes.Replace(ChooseVariants(Find<AutoRegisterController>(typeof(OrvaneController))));
        repository.PopupViewTypes.Replace(InOrder(FindPopupViews()));
        repository.ServiceTypes.Replace(ChooseVariants(FindServices()));
        repository.UseCaseTypes.Replace(ChooseVariants(Find<AutoRegisterUseCase>(typeof(OrvaneUseCase))));
        return repository;
    }

    /// <summary>The interfaces that a class adds to those of its base class, without those that others of them bring along.</summary>
    public static List<Type> GetDirectInterfaces(Type type)
    {
        var all = type.GetInterfaces();
        return [.. all.Except(all.SelectMany(contract => contract.GetInterfaces())).Except(type.BaseType!.GetInterfaces())];
    }

    private IEnumerable<ImplementationCacheName> Find<TMark>(Type baseClass) where TMark : Attribute =>
        from type in _types
        where type.IsDefined(typeof(TMark)) && type.IsSubclassOf(baseClass)
        let interfaces = GetDirectInterfaces(type)
        where interfaces.Count > 0
        select new ImplementationCacheName(type, interfaces);

    private IEnumerable<ImplementationCacheName> FindServices() =>
        from type in _types
        let mark = type.GetCustomAttribute<AutoRegister>()
        where mark is not null
        select new ImplementationCacheName(type, mark.RegisteredTypes ?? (IEnumerable<Type>)GetDirectInterfaces(type));

    private static bool IsPopup(Type type) => type.BaseType is { } above && (PopupBases.Contains(above.Name) || IsPopup(above));

    private IEnumerable<ImplementationCacheName> FindPopupViews()
    {
        foreach (var type in _types)
        {
            if (type.GetCustomAttribute<AutoRegisterPopupView>() is not { } mark || !IsPopup(type)) continue;
            if (GetDirectInterfaces(type) is not { Count: > 0 } interfaces) continue;

            PopupViews.ParsePopupType(mark.PopupType);
            yield return new ImplementationCacheName(type, interfaces, mark.PopupType);
        }
    }

    private static IEnumerable<ImplementationCacheName> InOrder(IEnumerable<ImplementationCacheName> entries) =>
        entries.OrderBy(entry => entry.AssemblyName, StringComparer.Ordinal);

    /// <summary>Where several gameplays answer one interface, keeps the answer of the gameplay that this game includes.</summary>
    private List<ImplementationCacheName> ChooseVariants(IEnumerable<ImplementationCacheName> found)
    {
        var entries = InOrder(found).ToList();
        // Any number of use cases may run with the session: they are no variants of each other.
        var groups = entries
            .SelectMany(entry => entry.InterfaceCacheNames.InterfacesNames, (entry, contract) => (Entry: entry, Contract: contract))
            .Where(pair => pair.Contract != typeof(IAutoRunUseCase).FullName)
            .GroupBy(pair => pair.Contract, pair => pair.Entry)
            .Where(group => group.Count() > 1)
            .ToList();

        foreach (var group in groups)
        {
            var matches = group.Where(entry => config.IsAssemblyIncluded(entry.AssemblyName)).ToList();
            switch (matches.Count)
            {
                case 0:
                    warn($"[LocalTypeRepositoryDB] Multiple [AutoRegister*] impls of {group.Key} discovered, none in "
                        + "LocalTypeRepositoryDBConfig.includedAssemblies — leaving all registered. If this interface IS a SKU split, "
                        + $"check includedAssemblies for typos. Impls: {NamesOf(group)}");
                    break;
                case 1:
                    entries.RemoveAll(entry => entry != matches[0] && group.Contains(entry));
                    break;
                default:
                    throw new InvalidOperationException($"Multiple [AutoRegister*] implementations of {group.Key} matched "
                        + "LocalTypeRepositoryDBConfig.includedAssemblies — exactly one SKU should match per build. "
                        + $"Got: {NamesOf(matches)}");
            }
        }

        return entries;

        static string NamesOf(IEnumerable<ImplementationCacheName> entries) => string.Join(", ", entries.Select(entry => entry.ClassName));
    }
}
