namespace Orvane.Library;

/// <summary>Where objects and services get their collaborators from.</summary>
public sealed class OrvaneDependency
{
    public T GetDependency<T>() where T : class => Orl.Get<T>() ?? throw new DependencyNotFoundException(typeof(T));

    public T GetConfig<T>() where T : IConfig => GetDependency<IConfigurationProvider>().CreateConfig<T>();

    public T CreateUseCase<T>() where T : class => GetDependency<IUseCaseProvider>().CreateInstance<T>();

    public T CreateComponent<T>() where T : class => GetDependency<IComponentsProvider>().Create<T>();
}

public sealed class DependencyNotFoundException(Type type)
    : ArgumentException($"Dependency {type.FullName} cannot be resolved.");
