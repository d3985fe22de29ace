namespace Orvane.Library;

/// <summary>Creates controllers by their interface.</summary>
public interface IControllersProvider
{
    T Create<T>() where T : class;
}

public interface IControllersRegister
{
    void RegisterController(Type interfaceType, Type implementationType);
}

/// <inheritdoc cref="IControllersProvider"/>
public class ControllersFactory : OrvaneObject, IControllersProvider, IControllersRegister
{
    private readonly Dictionary<Type, Type> _registeredControllers = [];

    public virtual T Create<T>() where T : class => (T)TypeFactory.Create(_registeredControllers[typeof(T)]);

    public virtual void RegisterController(Type interfaceType, Type implementationType) =>
        _registeredControllers[interfaceType] = implementationType;
}

[AutoRegister]
public sealed class ControllerProviderService : OrvaneService<ControllersFactory>
{
    public override Type[] Interfaces { get; } = [typeof(IControllersProvider), typeof(IControllersRegister)];

    protected override void OnStart() => Service = new ControllersFactory();
}
