namespace Orvane.Library;

/// <summary>Registers the use cases of the game at the start of each session.</summary>
public static class UseCases
{
    // The build may list these; the application does not hold them.
    private static readonly string[] EditorUseCases = ["CredentialDebugOverride"];

    public static void RegisterAutoDiscoveryServices()
    {
        var provider = Orl.Get<IUseCaseProvider>()!;
        foreach (var useCase in LocalTypeRepositoryDB.Load().UseCaseTypes.ImplementationCacheNames) RegisterUseCase(useCase, provider);
    }

    public static void RegisterUseCase(ImplementationCacheName useCase, IUseCaseProvider provider)
    {
        try
        {
            var type = useCase.FindClass() ?? throw new TypeLoadException($"There is no class {useCase.ClassName}.");
            var interfaces = useCase.InterfaceCacheNames.FindInterfaces();
            if (useCase.FindMark<AutoRegisterUseCase>().Autostart) RegisterAutoRunUseCase(interfaces, type, provider);
            else RegisterStandardUseCase(interfaces, type, provider);
        }
        catch (Exception) when (IsEditorUseCase(useCase.ClassName))
        {
        }
        catch (Exception exception)
        {
            OVL.Error((object)$"Error registering use case {useCase.ClassName} from assembly {useCase.AssemblyName}: {exception}");
            throw;
        }
    }

    private static void RegisterAutoRunUseCase(Type[] interfaces, Type type, IUseCaseProvider provider)
    {
        if (interfaces is not [var only] || only != typeof(IAutoRunUseCase))
            throw new InvalidOperationException(
                $"Type {type.FullName} is marked for autostart but must implement only {typeof(IAutoRunUseCase).FullName} directly.");

        provider.RegisterAutoStartUseCase(type);
    }

    private static void RegisterStandardUseCase(Type[] interfaces, Type type, IUseCaseProvider provider)
    {
        foreach (var contract in interfaces) provider.RegisterUseCase(contract, type);
    }

    private static bool IsEditorUseCase(string className) => EditorUseCases.Any(className.Contains);
}
