namespace Orvane.BusinessLogic;

/// <summary>Offers the reward of the day when the player changes the tab.</summary>
public interface IDailyLoginRewardOnTabChangedRegisterUseCase : IDisposable
{
    void RegisterReward();
}
