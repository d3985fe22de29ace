using System.Numerics;
using Orvane.MultiMetaGame;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public readonly struct DoublingRewardResult(Func<Vector2[]> findRewardPositions)
{
    /// <summary>
    /// Where on the screen experience, coins and lotuses stand by now: the regular ones, then those of the bonus. They are paid
    /// one after the other, and the window may be pulled in between.
    /// </summary>
    public Vector2[] RewardPositions => findRewardPositions();
}

/// <summary>The popup with the reward of a finished art. It is open for as long as this lives.</summary>
public interface IArtFinishedRewardComponent : IDisposable
{
    IArtFinishedRewardController Controller { get; }
}

public interface IArtFinishedRewardController : IDisposable
{
    /// <summary>Until the player claims; cancelled when the popup goes before that.</summary>
    Task<DoublingRewardResult> ShowPopup(
        MultiMetaGameSources levelSources, bool setHeaderBarColor, int exp, int bonusExp, int coins, int bonusCoins, int lotusFlowers, int bonusLotusFlowers);
}

/// <inheritdoc cref="IArtFinishedRewardComponent"/>
[AutoRegisterComponent]
public class ArtFinishedRewardComponent : OrvaneComponent, IArtFinishedRewardComponent
{
    public ArtFinishedRewardComponent() =>
        Controller = new ArtFinishedRewardController(GetDependency<IViewPopupProvider>().GetPopupSync<IArtFinishedRewardView>());

    [AutoDispose] public IArtFinishedRewardController Controller { get; }
}

public class ArtFinishedRewardController(IArtFinishedRewardView? view) : OrvaneObject, IArtFinishedRewardController
{
    private readonly IArtFinishedRewardView? _view = view;

    public Task<DoublingRewardResult> ShowPopup(
        MultiMetaGameSources levelSources, bool setHeaderBarColor, int exp, int bonusExp, int coins, int bonusCoins, int lotusFlowers, int bonusLotusFlowers)
    {
        if (_view is null) throw new InvalidOperationException("The popup of the reward cannot be shown.");

        _view.Initialize(
            setHeaderBarColor, levelSources.LeftBackgroundGradient, levelSources.RightBackgroundGradient, levelSources.RightLotusGradient,
            exp, bonusExp, coins, bonusCoins, lotusFlowers, bonusLotusFlowers);
        _view.EnableBonusButton();
        _view.OnGone += CreateHandler(Async.CancelAll);
        return Async.WaitFor(_view.OnClaimClicked);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        _view?.ClosePopup();
    }
}
