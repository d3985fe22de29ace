namespace Orvane.Library;

/// <summary>Ties each new object into the application, and unties it when it is disposed.</summary>
public interface IOrvaneInitializer
{
    void OnCreate(object orvaneObject);
    void OnDispose(object orvaneObject);

    T GetDependency<T>() where T : class;
    T CreateUseCase<T>() where T : class;
    T CreateComponent<T>() where T : class;
}
