using Orvane.Content;

namespace Orvane.ArtScene;

public interface ICurrentGameplayArtIdSaver
{
    void SetArtID(string valueToCache);
    string GetArtID();
}

public interface ICurrentGameplayProgressSaver
{
    void SetArtProgress(float valueToCache);
    float GetArtProgress();
}

public sealed class CurrentGameplayArtIdSaver(IArtIdCachedValue cache) : ICurrentGameplayArtIdSaver
{
    public void SetArtID(string valueToCache) => cache.ArtID = valueToCache;
    public string GetArtID() => cache.ArtID;
}

public sealed class CurrentGameplayProgressSaver(IProgressCachedValue cache) : ICurrentGameplayProgressSaver
{
    public void SetArtProgress(float valueToCache) => cache.ArtProgress = valueToCache;
    public float GetArtProgress() => cache.ArtProgress;
}

/// <inheritdoc cref="ICurrentGameplayExpSaver"/>
public sealed class CurrentGameplayExpSaver(IExpCachedValue cache) : OrvaneObject, ICurrentGameplayExpSaver
{
    [Inject] private readonly IUserState _userState = null!;

    public OrvaneEventSource OnExpExtendingCap { get; set; } = new();

    public void AddExp(int expToAdd)
    {
        cache.PendingExp += expToAdd;
        var level = _userState.ExperienceProgression.PlayerLevel;
        if (level.Experience + cache.PendingExp >= level.ExperienceToNextLevel) OnExpExtendingCap.Invoke();
    }

    public int GetCachedExp() => cache.PendingExp;
    public void ClearCachedExp() => cache.PendingExp = 0;
}
