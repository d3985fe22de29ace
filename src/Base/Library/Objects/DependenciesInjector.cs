using System.Reflection;

namespace Orvane.Library;

/// <summary>Fills the injected fields of new objects from the service locator and the configuration.</summary>
public sealed class DependenciesInjector(OrvaneObjectRepository orvaneObjectRepository) : IDependencyInjector
{
    private readonly Dictionary<Type, FieldInfo[]> _injectedFields = [];
    private readonly OrvaneDependency _orvaneDependency = new();

    public void InjectDependencies(object orvaneObject)
    {
        var type = orvaneObject.GetType();
        if (!_injectedFields.TryGetValue(type, out var fields))
            _injectedFields[type] = fields = [.. FindFields(type)];

        foreach (var field in fields)
        {
            var dependency = Resolve(field.FieldType);
            if (dependency is null) OVL.Error((object)$"{type.Name}.{field.Name} stays empty: nobody provides {field.FieldType.Name}.");
            field.SetValue(orvaneObject, dependency);
        }
    }

    public T GetDependency<T>() where T : class =>
        IsConfig(typeof(T)) ? (T)Resolve(typeof(T))! : _orvaneDependency.GetDependency<T>();

    public T CreateUseCase<T>() where T : class => _orvaneDependency.CreateUseCase<T>();

    public T CreateComponent<T>() where T : class => _orvaneDependency.CreateComponent<T>();

    /// <summary>From the object's own class up to the root.</summary>
    private IEnumerable<FieldInfo> FindFields(Type type)
    {
        for (var current = type; current is not null; current = current.BaseType)
            foreach (var field in orvaneObjectRepository.FindOwnFields(current, typeof(Inject))) yield return field;
    }

    private object? Resolve(Type type) => IsConfig(type)
        ? _orvaneDependency.GetDependency<IConfigurationProvider>().CreateConfig(type)
        : Orl.Get(type);

    private static bool IsConfig(Type type) => type.IsAssignableTo(typeof(IConfig));
}
