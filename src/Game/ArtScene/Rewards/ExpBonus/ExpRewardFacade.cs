using System.Numerics;
using Orvane.BusinessLogic;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>The experience bonus as the art scene sees it.</summary>
public sealed class ExpRewardFacade(
    ExpBonusRewardConfig config, Controller controller, Invoker invoker, ExpBonusContainer container, IView bonusView) : IReward, IDisplayable
{
    public bool IsVisible => invoker.IsVisible;

    public bool IsReady() => invoker.IsReady();
    public void Grant(Vector2 positionOnScreenInPixels) => invoker.Grant(positionOnScreenInPixels);
    public void AddDisplayable(IDisplayable displayable) => invoker.AddDisplayable(displayable);
    public void ForceFinish() => controller.ForceFinish();
    public IExpContainer GetExpBonusContainer() => container;
    public ExpBonusRewardConfig GetConfig() => config;

    /// <summary>Brings back a bonus that still runs.</summary>
    public void RestoreView()
    {
        invoker.CheckSavedState();
        bonusView.RestoreView(controller.IsEnabled, controller.GetEndDate());
    }
}

/// <summary>The experience that the bonus has added in this art.</summary>
public sealed class ExpBonusContainer(ExpBonusRewardConfig config, IExpBonusState state) : IExpContainer
{
    private float _currentExp;

    public void AddExp(float progressStep, IExpDataProvider provider) =>
        _currentExp += (GetCurrentModifier() - 1) * progressStep * provider.GetBaseArtExpReward(withMultiplier: false);

    public float GetCurrentExp() => _currentExp;
    public float GetCurrentModifier() => state.IsEnabled ? config.ExpMultiplier : 1;
}
