using Orvane.Engine;

namespace Orvane.Library;

/// <summary>A view that offers a place for sections of others.</summary>
public interface ISectionsSpawnHolder
{
    Node SpawnHolder { get; }
}

/// <summary>Puts section views into the place that a view offers.</summary>
public interface ISectionsSpawner
{
    T? SpawnElement<T>(Node template) where T : class;
}

/// <inheritdoc cref="ISectionsSpawner"/>
public class SectionsSpawner(ISectionsSpawnHolder spawnSectionsHolder) : OrvaneObject, ISectionsSpawner
{
    [Inject] private readonly IViewProvider _viewProvider = null!;

    public virtual T? SpawnElement<T>(Node template) where T : class =>
        _viewProvider.Get<T>(spawnSectionsHolder.SpawnHolder, template);
}
