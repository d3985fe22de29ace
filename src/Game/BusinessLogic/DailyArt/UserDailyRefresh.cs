using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Builds the menu anew when another day has begun.</summary>
public interface IUserDailyRefresh
{
    void OnChangedTabToDaily();
}

/// <inheritdoc cref="IUserDailyRefresh"/>
[AutoRegister(AutoStart.Enable)]
public sealed class UserDailyRefresh : OrvaneObject, IUserDailyRefresh
{
    private const double SecondsOfReturn = 5;

    [Inject] private readonly IValidDateTimeProvider validDateTime = null!;
    [Inject] private readonly IMainSceneReloader reloader = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private DateTime lastRefresh;
    private double endOfReturn;

    public UserDailyRefresh()
    {
        RememberNow();
        reloader.OnMainSceneReloaded += CreateHandler(RememberNow);
        applicationEvents.OnApplicationPauseChanged += CreateHandler<bool>(isPaused =>
        {
            if (!isPaused) OnReturn();
        });

        // A window is seldom paused: its player comes back by giving it the focus, and after a night's sleep only the server knows the day.
        applicationEvents.OnApplicationFocused += CreateHandler(OnReturn);
        validDateTime.OnRefreshed += CreateHandler(() =>
        {
            if (GameTime.UnscaledNow < endOfReturn) ReloadOnAnotherDay();
        });
    }

    public void OnChangedTabToDaily() => ReloadOnAnotherDay();

    private void OnReturn()
    {
        endOfReturn = GameTime.UnscaledNow + SecondsOfReturn;
        ReloadOnAnotherDay();
    }

    private void ReloadOnAnotherDay()
    {
        if (lastRefresh.IsSameDay(validDateTime.CurrentLocalDateTime)) return;

        reloader.ReloadOnceInList();
        RememberNow();
    }

    private void RememberNow() => lastRefresh = validDateTime.CurrentLocalDateTime;
}
