namespace Orvane.Library;

/// <inheritdoc cref="IUseCaseProvider"/>
public class UseCaseProvider : OrvaneObject, IUseCaseProvider
{
    private readonly Dictionary<Type, Type> _useCaseDefinitions = [];
    private readonly List<Type> _autoStartUseCasesTypes = [];

    public virtual void RegisterUseCase(Type typeOfImplementation, Type type)
    {
        if (!_useCaseDefinitions.TryAdd(typeOfImplementation, type))
            OVL.Error($"Type {typeOfImplementation.FullName} is already registered ");
    }

    public virtual void UnregisterUseCase(Type typeOfImplementation)
    {
        if (!_useCaseDefinitions.Remove(typeOfImplementation))
            OVL.Warning($"Type {typeOfImplementation.FullName} was not registered, nothing to unregister");
    }

    public virtual void RegisterAutoStartUseCase(Type type) => _autoStartUseCasesTypes.Add(type);

    public bool IsRegistered(Type typeOfImplementation) => _useCaseDefinitions.ContainsKey(typeOfImplementation);

    public virtual T CreateInstance<T>() where T : class => (T)TypeFactory.Create(_useCaseDefinitions[typeof(T)]);

    public virtual List<IAutoRunUseCase> CreateAutoRunUseCases() =>
        [.. _autoStartUseCasesTypes.Select(type => (IAutoRunUseCase)TypeFactory.Create(type))];
}

[AutoRegister]
public sealed class UseCaseProviderService : OrvaneService<UseCaseProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IUseCaseProvider)];

    protected override void OnStart() => Service = new UseCaseProvider();
}
