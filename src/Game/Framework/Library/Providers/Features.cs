namespace Orvane.Framework.Library;

/// <summary>Finds features that not every game has. Who asks goes on without them.</summary>
public static class Features
{
    public static T? FindUseCase<T>() where T : class
    {
        var provider = Orl.Get<IUseCaseProvider>();
        return provider?.IsRegistered(typeof(T)) == true ? provider.CreateInstance<T>() : null;
    }

    public static T? FindComponent<T>() where T : class
    {
        var provider = Orl.Get<IComponentsProvider>();
        return provider?.IsRegistered(typeof(T)) == true ? provider.Create<T>() : null;
    }
}
