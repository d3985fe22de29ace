namespace Orvane.ArtScene;

/// <summary>Keeps the experience that the open art has brought, until the player gets it.</summary>
public interface ICurrentGameplayExpSaver
{
    /// <summary>It would be enough for the next level.</summary>
    OrvaneEventSource OnExpExtendingCap { get; set; }

    void AddExp(int expToAdd);
    int GetCachedExp();
    void ClearCachedExp();
}
