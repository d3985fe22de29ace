namespace Orvane.Bootstrap;

/// <summary>What an installer has published, by the type under which it is found.</summary>
public sealed record Binding(Type Type);

/// <summary>Publishes objects of a scene in the service locator for as long as the scene is there.</summary>
public abstract class OrlInstaller : OrvaneSceneObject
{
    private readonly List<Binding> bindings = [];

    protected abstract void InstallBindings();

    protected override void OnWake()
    {
        base.OnWake();
        InstallBindings();
    }

    protected override void OnDestroyed()
    {
        RemoveDependencies();
        base.OnDestroyed();
    }

    protected void BindInterface<T>(T objectToAdd) where T : class
    {
        Orl.AddInterface(objectToAdd);
        bindings.Add(new Binding(typeof(T)));
    }

    protected void BindSpecificClass<T>(T objectToAdd) where T : class
    {
        Orl.AddSpecificClass(objectToAdd);
        bindings.Add(new Binding(typeof(T)));
    }

    protected void RemoveDependencies()
    {
        foreach (var binding in bindings)
        {
            var published = Orl.Get(binding.Type);
            Orl.Remove(binding.Type);
            (published as IDisposable)?.Dispose();
        }

        bindings.Clear();
    }
}
