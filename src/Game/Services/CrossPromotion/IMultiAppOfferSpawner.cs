using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Makes the tiles of the home tab, as children of the given node.</summary>
public interface IMultiAppOfferSpawner
{
    /// <summary>Those of the sister games.</summary>
    SpawnResult SpawnMultiAppOffers(Node spawnPlace);

    List<ISpawnedOffer> SpawnCurrentAppOffers(Node spawnPlace);
}

/// <summary>A tile of the home tab. Disposing removes it.</summary>
public interface ISpawnedOffer : IDisposable
{
    Task Refresh();
}

/// <summary>Owns the tiles that were made together.</summary>
public sealed class SpawnResult(List<ISpawnedOffer> spawnedOffers) : OrvaneObject
{
    [AutoDispose] public List<ISpawnedOffer> SpawnedOffers { get; } = spawnedOffers;

    public bool Success => NoumberOfOfferSpawned > 0;
    public int NoumberOfOfferSpawned => SpawnedOffers.Count;
}
