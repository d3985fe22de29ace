namespace Orvane.Library;

/// <summary>One thing that the application can do, created by its interface for each use.</summary>
public abstract class OrvaneUseCase : OrvaneObject
{
    protected T GetConfig<T>() where T : IConfig => GetDependency<IConfigurationProvider>().CreateConfig<T>();
}

/// <summary>The entry point of a menu feature.</summary>
public abstract class OrvaneComponent : OrvaneObject
{
    private readonly OrvaneDependency _orvaneDependency = new();

    protected T GetConfig<T>() where T : IConfig => _orvaneDependency.GetConfig<T>();
}

/// <summary>A component whose working lives on a scene node.</summary>
public abstract class OrvaneSceneComponent : OrvaneSceneObject;

/// <summary>Ties a view to the logic behind it.</summary>
public class OrvaneController : OrvaneObject
{
    private readonly OrvaneDependency _orvaneDependency = new();

    protected T GetConfig<T>() where T : IConfig => _orvaneDependency.GetConfig<T>();
}
