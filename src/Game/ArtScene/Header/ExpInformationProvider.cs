using Orvane.Content;

namespace Orvane.ArtScene;

/// <param name="CurrentLevelValue">The player's level.</param>
/// <param name="CurrentExp">With what the open art has brought so far.</param>
/// <param name="ExpToNextLevel">What the level needs.</param>
/// <param name="CurrentExpFillValue">From 0 to 1.</param>
/// <param name="ArtExpToGetFillValue">Where the rest of the art will bring the player; may be more than 1.</param>
public readonly record struct ExpViewData(int CurrentLevelValue, int CurrentExp, int ExpToNextLevel, float CurrentExpFillValue, float ArtExpToGetFillValue);

public interface IExpInformationProvider
{
    ExpViewData GetFreshExpViewData();
    bool ShouldRefreshView(int cachedCurrentExp, int cachedCurrentLevel);
    bool IsCurrentArtFinished();
}

/// <summary>The player's experience as it will be when the open art has handed its share over.</summary>
public sealed class ExpInformationProvider(IProgressInfoProvider progressInfoProvider, IGameExpCalculator calculator, ICurrentGameplayExpSaver expSaver)
    : IExpInformationProvider
{
    private readonly IUserState userState = Orl.Get<IUserState>()!;

    private IPlayerLevel PlayerLevel => userState.ExperienceProgression.PlayerLevel;
    private int CurrentExp => PlayerLevel.Experience + expSaver.GetCachedExp();

    public bool IsCurrentArtFinished() => progressInfoProvider.IsFinished();

    public bool ShouldRefreshView(int cachedCurrentExp, int cachedCurrentLevel) =>
        ExpVisualRefreshCalculator.ShouldRefresh(cachedCurrentExp, CurrentExp, cachedCurrentLevel, PlayerLevel.Level);

    public ExpViewData GetFreshExpViewData()
    {
        var needed = PlayerLevel.ExperienceToNextLevel;
        var fill = needed == 0 ? 0 : Math.Clamp((float)CurrentExp / needed, 0, 1);
        var toCome = IsCurrentArtFinished() ? 0 : ExpVisualRefreshCalculator.GetExpAvailableForFinishingArtFillAmount(calculator.GetExperienceLeft(), needed);
        return new ExpViewData(PlayerLevel.Level, CurrentExp, needed, fill, fill + toCome);
    }
}

/// <summary>The view only ever goes up.</summary>
public static class ExpVisualRefreshCalculator
{
    public static bool ShouldRefresh(int cachedExp, int currentExp, int cachedLevel, int currentLevel) =>
        CurrentExpHigherThanCached(cachedExp, currentExp) || CurrentLevelHigherThanCached(cachedLevel, currentLevel);

    public static bool CurrentExpHigherThanCached(int cached, int current) => current > cached;
    public static bool CurrentLevelHigherThanCached(int cached, int current) => current > cached;

    public static float GetExpAvailableForFinishingArtFillAmount(int expLeft, int expToNextLevel) =>
        expToNextLevel == 0 ? 1 : Math.Min((float)expLeft / expToNextLevel, 1);
}
