namespace Orvane.Library;

/// <summary>Registers the components of the game at the start of each session.</summary>
public static class Components
{
    public static void Register()
    {
        var register = Orl.Get<IComponentRegister>()!;
        foreach (var component in LocalTypeRepositoryDB.Load().ComponentTypes.ImplementationCacheNames)
            foreach (var contract in component.InterfaceCacheNames.FindInterfaces())
                register.RegisterComponent(contract, component.FindClass()!);
    }
}

/// <summary>Registers the controllers of the game at the start of each session.</summary>
public static class Controllers
{
    public static void Register()
    {
        var register = Orl.Get<IControllersRegister>()!;
        foreach (var controller in LocalTypeRepositoryDB.Load().ControllerTypes.ImplementationCacheNames)
            foreach (var contract in controller.InterfaceCacheNames.FindInterfaces())
                register.RegisterController(contract, controller.FindClass()!);
    }
}
