/*
 * Builds the parts of the experience bonus around one shared controller and hides them behind a
 * single reward. Granting, readiness and visibility go to the invoker, a forced finish goes to the
 * controller, and the container adds up the extra experience.
 */
using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Framework;

namespace Orvane.Gameplays.ExpBonus;

/// <summary>The experience bonus as the art scene sees it. Making it brings back a bonus that still runs.</summary>
public sealed class ExpRewardFacade : OrvaneObject, IReward, IDisplayable
{
    [AutoDispose] private readonly CASessionHandler _sessionHandler;
    [AutoDispose] private readonly Invoker _expBonusInvoker;
    [AutoDispose] private readonly Controller _controller;
    private readonly ExpBonusContainer _expBonusContainer;

    public ExpRewardFacade(
        IClueStatus clueStatus, AViewController view, ExpBonusRewardConfig config,
        IExpDataProvider expDataProvider, IClock clock, IGameEventHelper? gameEventHelper)
    {
        _controller = new Controller(clock, config, view);
        _expBonusInvoker = new Invoker(clueStatus, clock, config, _controller, gameEventHelper);
        _expBonusContainer = new ExpBonusContainer(config, _controller);
        _sessionHandler = new CASessionHandler(_expBonusContainer, clock, expDataProvider, _controller);
        // The saved state is checked before the view is restored, because the view receives the
        // controller's state as that check leaves it.
        _expBonusInvoker.CheckSavedState();
        view.RestoreView(_controller.IsEnabled, _controller.GetEndDate());
    }

    public bool IsVisible => _expBonusInvoker.IsVisible;

    public bool IsReady() => _expBonusInvoker.IsReady();
    public void Grant(Vector2 positionOnScreenInPixels) => _expBonusInvoker.Grant(positionOnScreenInPixels);
    public void AddDisplayable(IDisplayable displayable) => _expBonusInvoker.AddDisplayable(displayable);
    public void ForceFinish() => _controller.ForceFinish();
    public IExpContainer GetExpBonusContainer() => _expBonusContainer;
}

/// <summary>The experience that the bonus has added in this art.</summary>
public sealed class ExpBonusContainer(ExpBonusRewardConfig config, IExpBonusState state) : IExpContainer
{
    private float _currentExp;

    /// <summary>
    /// Adds only the surplus over the normal reward: a multiplier of 2, a step of 0.1 and a base
    /// reward of 50 give (2 - 1) * 0.1 * 50 = 5. While the bonus is off, the modifier is 1 and
    /// nothing is added.
    /// </summary>
    public void AddExp(float progressStep, IExpDataProvider provider) =>
        _currentExp += (GetCurrentModifier() - 1) * progressStep * provider.GetBaseArtExpReward(withMultiplier: false);

    public float GetCurrentExp() => _currentExp;
    public float GetCurrentModifier() => state.IsEnabled ? config.ExpMultiplier : 1;
}
