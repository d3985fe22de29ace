namespace Orvane.BusinessLogic;

public interface IDailyLoginRewardMoment
{
    /// <summary>Shows the day's reward, if one is due, until it is closed.</summary>
    Task Run();
}
