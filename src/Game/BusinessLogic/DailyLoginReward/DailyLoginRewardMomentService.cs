using Orvane.Bootstrap;
using Orvane.UI;

namespace Orvane.BusinessLogic;

public interface IDailyLoginRewardMoment
{
    /// <summary>At every call of <see cref="Run"/>, whatever comes of it.</summary>
    OrvaneEventSource OnRunRequested { get; set; }

    /// <summary>Shows the day's reward, if one is due, until it is claimed. While one is shown, a second call ends at once.</summary>
    Task Run();
}

[AutoRegister]
public sealed class DailyLoginRewardMomentService : OrvaneObject, IDailyLoginRewardMoment
{
    private bool _isDisplaying;

    public OrvaneEventSource OnRunRequested { get; set; } = new();

    public async Task Run()
    {
        OnRunRequested.Invoke();
        if (_isDisplaying) return;

        // After a failure it stays set: the attempt would fail again at every change of tab.
        _isDisplaying = true;
        using var moment = UsingObjectScope(CreateUseCase<IDailyLoginRewardMomentUseCase>);
        await Async.WaitFor(moment.Run());
        _isDisplaying = false;
    }
}

/// <summary>Offers the reward of the day when the player changes the tab.</summary>
public interface IDailyLoginRewardOnTabChangedRegisterUseCase : IDisposable
{
    void RegisterReward();
}

/// <inheritdoc cref="IDailyLoginRewardOnTabChangedRegisterUseCase"/>
[AutoRegisterUseCase]
public sealed class DailyLoginRewardOnTabChangedRegisterUseCase : OrvaneUseCase, IDailyLoginRewardOnTabChangedRegisterUseCase
{
    [Inject] private readonly IDailyLoginRewardMoment moment = null!;
    [Inject] private readonly IMenuGreeting greeting = null!;

    // While a menu comes or goes the reward has its place among the popups that greet the player, not behind the loading screen.
    private bool isMenuAtRest;

    public void RegisterReward()
    {
        moment.OnRunRequested += CreateHandler(() => isMenuAtRest = true);
        GetDependency<IMainSceneReloader>().OnMainSceneReloaded += CreateHandler(() => isMenuAtRest = false);
        GetDependency<ITabsManager>().OnTabChanged += CreateHandler<TabType>(OnTabChanged);
    }

    private void OnTabChanged(TabType tab)
    {
        if (isMenuAtRest && !greeting.IsEnoughForNow && tab != TabType.Marowen) Async.Run(() => Async.WaitFor(moment.Run()), allowMultipleInvocations: true);
    }
}
