namespace Orvane.Library;

/// <summary>Creates use cases by their interface. Who asks for one owns it and disposes it.</summary>
public interface IUseCaseProvider
{
    void RegisterUseCase(Type typeOfImplementation, Type type);

    /// <summary>Makes room for another implementation of the interface.</summary>
    void UnregisterUseCase(Type typeOfImplementation);

    void RegisterAutoStartUseCase(Type type);

    bool IsRegistered(Type typeOfImplementation);

    T CreateInstance<T>() where T : class;

    List<IAutoRunUseCase> CreateAutoRunUseCases();
}

/// <summary>A use case that runs as long as the session, or until its task ends.</summary>
public interface IAutoRunUseCase : IDisposable
{
    Task Run();
}
