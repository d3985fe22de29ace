using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>Experience that the header has not shown yet is a reward: a star carries it there.</summary>
public sealed class GameplayExpViewFacade : IReward
{
    private readonly IExpInformationProvider information;
    private readonly IGameplayProgressView view;
    private readonly StarAnimationController stars;
    private readonly bool animAvailable;
    private int cachedExp;
    private int cachedLevel;

    public GameplayExpViewFacade(IExpInformationProvider information, IGameplayProgressView view, StarAnimationController stars, bool animAvailable)
    {
        this.information = information;
        this.view = view;
        this.stars = stars;
        this.animAvailable = animAvailable;
        RefreshAfterProgressLoaded();
    }

    public bool IsReady() => information.ShouldRefreshView(cachedExp, cachedLevel);

    public void Grant(Vector2 positionOnScreenInPixels)
    {
        var data = TakeFreshData();
        if (information.IsCurrentArtFinished() || !animAvailable) RefreshView(data);
        // A level may be reached while the star is on its way, and the view must not fall back behind it.
        else stars.Run(() => RefreshView(information.GetFreshExpViewData()), positionOnScreenInPixels);
    }

    /// <summary>The header's level has just drawn itself without what the open art has brought.</summary>
    public void RefreshAfterProgressLoaded() => RefreshView(TakeFreshData());

    public void RefreshCache(int exp, int level) => (cachedExp, cachedLevel) = (exp, level);

    public void RefreshView(ExpViewData data) =>
        view.RefreshView(data.CurrentExp, data.ExpToNextLevel, data.CurrentLevelValue, data.CurrentExpFillValue, data.ArtExpToGetFillValue);

    private ExpViewData TakeFreshData()
    {
        var data = information.GetFreshExpViewData();
        RefreshCache(data.CurrentExp, data.CurrentLevelValue);
        return data;
    }
}
