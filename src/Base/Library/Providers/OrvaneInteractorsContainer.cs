namespace Orvane.Library;

/// <summary>Keeps the objects that live as long as the session, and disposes them with it, the latest first.</summary>
[LifetimeScope(LifetimeScope.Application)]
public interface IOrvaneInteractorsContainer
{
    void AddSessionInteractors(IDisposable interactor);
    void DisposeSessionInteractors();
}

/// <inheritdoc cref="IOrvaneInteractorsContainer"/>
public class OrvaneInteractorsContainer : OrvaneObject, IOrvaneInteractorsContainer
{
    private readonly List<IDisposable> _sessionInteractors = [];

    public virtual void AddSessionInteractors(IDisposable interactor) => _sessionInteractors.Add(interactor);

    public virtual void DisposeSessionInteractors()
    {
        _sessionInteractors.Reverse();
        foreach (var interactor in _sessionInteractors) interactor.Dispose();
        _sessionInteractors.Clear();
    }
}

// The interface as type argument brings its lifetime scope along.
[AutoRegister]
public sealed class InteractorProviderService : OrvaneService<IOrvaneInteractorsContainer>
{
    public override Type[] Interfaces { get; } = [typeof(IOrvaneInteractorsContainer)];

    protected override void OnStart() => Service = new OrvaneInteractorsContainer();
}
