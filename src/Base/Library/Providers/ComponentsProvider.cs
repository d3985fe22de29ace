namespace Orvane.Library;

/// <summary>Creates components by their interface; live ones are shared while a scene offers them.</summary>
public interface IComponentsProvider
{
    bool IsRegistered(Type interfaceType);
    T Create<T>() where T : class;
    T GetComponentInstance<T>() where T : class;
    void ReleaseComponentInstance(Type componentType);
    void ReleaseComponentInstance<T>() where T : class;
}

public interface IComponentRegister
{
    void RegisterComponent(Type interfaceType, Type implementationType);
    void RegisterComponentInstance(Type interfaceType, object component);
    void UnregisterComponentInstance(Type interfaceType);
}

/// <inheritdoc cref="IComponentsProvider"/>
public class ComponentsProvider : OrvaneObject, IComponentsProvider, IComponentRegister
{
    private readonly Dictionary<Type, Type> _registeredComponents = [];
    private readonly Dictionary<Type, object> _registeredInstanceComponents = [];
    private readonly List<Type> _usedInstancedComponents = [];

    public bool IsRegistered(Type interfaceType) => _registeredComponents.ContainsKey(interfaceType);

    public virtual T Create<T>() where T : class => (T)TypeFactory.Create(_registeredComponents[typeof(T)]);

    public virtual T GetComponentInstance<T>() where T : class
    {
        _usedInstancedComponents.Add(typeof(T));
        return (T)_registeredInstanceComponents[typeof(T)];
    }

    public virtual void ReleaseComponentInstance(Type componentType) => _usedInstancedComponents.Remove(componentType);

    public virtual void ReleaseComponentInstance<T>() where T : class => ReleaseComponentInstance(typeof(T));

    public virtual void RegisterComponent(Type interfaceType, Type implementationType) =>
        _registeredComponents[interfaceType] = implementationType;

    public virtual void RegisterComponentInstance(Type interfaceType, object component) =>
        _registeredInstanceComponents[interfaceType] = component;

    public virtual void UnregisterComponentInstance(Type interfaceType) => _registeredInstanceComponents.Remove(interfaceType);
}

[AutoRegister]
public sealed class ComponentProviderService : OrvaneService<ComponentsProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IComponentsProvider), typeof(IComponentRegister)];

    protected override void OnStart() => Service = new ComponentsProvider();
}
