namespace Orvane.Library;

public interface IDependencyInjector
{
    /// <summary>Fills the fields marked <see cref="Inject"/>; a dependency that nobody provides leaves its field empty.</summary>
    void InjectDependencies(object orvaneObject);

    T GetDependency<T>() where T : class;
    T CreateUseCase<T>() where T : class;
    T CreateComponent<T>() where T : class;
}
