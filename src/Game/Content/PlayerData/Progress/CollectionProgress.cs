using Orvane.Services;

namespace Orvane.Content;

/// <summary>The progress of one collection and of the arts in it that the player has touched.</summary>
public interface ICollectionProgress : ICollection
{
    CollectionArtsProgresses GetEntireArts();

    /// <summary>Ends the cooldown of the collection's next art.</summary>
    void DiscardCooldown();
}

/// <inheritdoc cref="ICollectionProgress"/>
public class CollectionProgress(ICollectionProgressPersistentInfo target) : OrvaneObject, ICollectionProgress
{
    private readonly CollectionArtsProgresses arts = new();

    public string CollectionID => target.CollectionID;
    public DateTime NextArtUnlockTime { get => target.NextArtUnlockTime; set => target.NextArtUnlockTime = value; }
    public bool WasBought { get => target.WasBought; set => target.WasBought = value; }
    public bool WasGiven { get => target.WasGiven; set => target.WasGiven = value; }
    public bool WasAcquired => target.WasAcquired;
    public bool WasUnlockedByLevel { get => target.WasUnlockedByLevel; set => target.WasUnlockedByLevel = value; }
    public int UnlockOrder { get => target.UnlockOrder; set => target.UnlockOrder = value; }
    public DateTime? UnlockTime { get => target.UnlockTime; set => target.UnlockTime = value; }

    public CollectionArtsProgresses GetEntireArts() => arts;

    public void DiscardCooldown() => NextArtUnlockTime = GetDependency<IDateProvider>().UtcNow.AddSeconds(-1);

    protected override void OnDispose()
    {
        foreach (var art in arts) art.Dispose();
        target.Dispose();
        base.OnDispose();
    }
}
