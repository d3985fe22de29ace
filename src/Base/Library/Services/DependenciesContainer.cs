namespace Orvane.Library;

/// <summary>The published instances, each under the exact types that it was published as.</summary>
internal sealed class DependenciesContainer
{
    private readonly Dictionary<Type, object> _dependencies = [];

    public void Add(object? instance, Type type)
    {
        if (!type.IsInstanceOfType(instance)) throw new DependencyTypeAreDifferentException(type, instance);
        if (!_dependencies.TryAdd(type, instance!)) throw new TypeIsAlreadyInContainer(type);
    }

    public bool Has(Type type) => _dependencies.ContainsKey(type);

    public bool Has(object instance) => _dependencies.ContainsValue(instance);

    public object? Get(Type type) => _dependencies.GetValueOrDefault(type);

    public void Remove(Type type)
    {
        if (!_dependencies.Remove(type)) throw new DependencyDoesNotExistsException(type);
    }

    public void Clear() => _dependencies.Clear();

    public IEnumerator<KeyValuePair<Type, object>> GetDependencies() => _dependencies.GetEnumerator();
}

public sealed class DependencyIsNotInterfaceException(Type type)
    : ArgumentException($"It's not an interface. Type: {type.FullName}");

public sealed class DependencyIsNotClassException(Type type)
    : ArgumentException($"It's not an specific class. Type: {type.FullName}");

public sealed class DependencyTypeAreDifferentException(Type type, object? instance)
    : ArgumentException($"Generic type: {type.FullName} doesn't match dependency type: {instance?.GetType().FullName}");

public sealed class TypeIsAlreadyInContainer(Type type)
    : ArgumentException($"Type {type.FullName} is already in container");

public sealed class DependencyDoesNotExistsException(Type type)
    : ArgumentException($"Dependency {type.FullName} doesn't exists in container.");
