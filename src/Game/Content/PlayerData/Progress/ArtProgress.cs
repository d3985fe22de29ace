namespace Orvane.Content;

public interface IPlayableItemProgress : IArt, IDisposable
{
    bool HasProgress { get; }

    /// <summary>The progress changed, or that the art was finished or when.</summary>
    OrvaneEventSource OnChanged { get; set; }
}

/// <inheritdoc cref="IPlayableItemProgress"/>
public class ArtProgress(IArtProgressPersistentInfo target) : IPlayableItemProgress
{
    public OrvaneEventSource OnChanged { get => field ??= new(); set; }

    public string ArtId => target.ArtId;
    public string ArtCollectionId => target.ArtCollectionId;
    public bool IsFinished => target.IsFinished;
    public bool IsStarted => target.IsStarted;
    public bool HasProgress => target.NormalizedProgress > 0;
    public bool WasAcquired => target.WasAcquired;

    public bool WasFinished
    {
        get => target.WasFinished;
        set
        {
            target.WasFinished = value;
            OnChanged.Invoke();
        }
    }

    public float NormalizedProgress
    {
        get => target.NormalizedProgress;
        set
        {
            target.NormalizedProgress = value;
            OnChanged.Invoke();
        }
    }

    public double? ArtFinishedTimeInMillis
    {
        get => target.ArtFinishedTimeInMillis;
        set
        {
            target.ArtFinishedTimeInMillis = value;
            OnChanged.Invoke();
        }
    }

    public bool WasUnlockedByAd { get => target.WasUnlockedByAd; set => target.WasUnlockedByAd = value; }
    public bool WasBought { get => target.WasBought; set => target.WasBought = value; }
    public bool WasGiven { get => target.WasGiven; set => target.WasGiven = value; }
    public bool WasClaimed { get => target.WasClaimed; set => target.WasClaimed = value; }

    public void Dispose() => target.Dispose();
}
