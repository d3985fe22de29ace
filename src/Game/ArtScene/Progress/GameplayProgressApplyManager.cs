using Orvane.Content;
using Orvane.UI;

namespace Orvane.ArtScene;

public static class GameplayProgressApplyManager
{
    public static CurrentGameplayProgressApply CreateCurrentGameplayProgressApply(IPlayableContentItem item)
    {
        var progressApply = new CurrentGameplayProgressApply(new CurrentGameplayProgressPrefsCache());
        progressApply.Begin(item);
        return progressApply;
    }

    /// <summary>Gives the player what an art had brought when the last run ended in it.</summary>
    public static PreviousGameplayProgressApply ApplyPreviousGameplayProgress() => new();
}

/// <summary>The cache of the open art.</summary>
public sealed class CurrentGameplayProgressApply : OrvaneObject
{
    private readonly CurrentGameplayArtIdSaver _artIdSaver;

    public CurrentGameplayProgressApply(CurrentGameplayProgressPrefsCache cache)
    {
        (_artIdSaver, CurrentGameplayProgressSaver, CurrentGameplayExpSaver) = (new(cache), new(cache), new(cache));
        CachedGameplayProgressApply = new(_artIdSaver, CurrentGameplayProgressSaver, CurrentGameplayExpSaver, new CachedGameplayProgressAnalytics());
        CurrentGameplayExpSaver.OnExpExtendingCap += CreateHandler(CachedGameplayProgressApply.Apply);
    }

    public CachedGameplayProgressApply CachedGameplayProgressApply { get; }
    public CurrentGameplayProgressSaver CurrentGameplayProgressSaver { get; }
    public CurrentGameplayExpSaver CurrentGameplayExpSaver { get; }

    public void Begin(IPlayableContentItem item)
    {
        _artIdSaver.SetArtID(item.Id);
        // What the record says, also where the work itself lies on another computer.
        CurrentGameplayProgressSaver.SetArtProgress(item.GetProgress()?.NormalizedProgress ?? 0);
    }

    /// <summary>Applies the cache and empties it, so that the next start does not bring back an art that was reset in between.</summary>
    public void End()
    {
        CachedGameplayProgressApply.Apply();
        _artIdSaver.SetArtID("");
    }

    protected override void OnDispose()
    {
        CachedGameplayProgressApply.Dispose();
        CurrentGameplayExpSaver.Dispose();
        base.OnDispose();
    }
}

/// <summary>Making it applies what an earlier run has left in the cache, and has the menu open with that art.</summary>
public sealed class PreviousGameplayProgressApply : OrvaneObject
{
    public PreviousGameplayProgressApply()
    {
        var cache = new CurrentGameplayProgressPrefsCache();
        if (cache is { ArtID: "", PendingExp: 0 }) return;

        GetDependency<ITabsPersistence>().ArtLeftOpen = GetDependency<IUserState>().PlayableContent.AllItems.Find(cache.ArtID);
        using var progressApply = new CurrentGameplayProgressApply(cache);
        progressApply.End();
    }
}
