using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>Shows the banner of an event that is announced or runs.</summary>
public interface IGameEventLauncherBannerUseCase : IDisposable
{
    void TryDisplayGameEventBanner();
}

public interface IGameEventBannerInfoProvider
{
    [LogEvent("GameEvent", "GameEventBannerDisplayed", ["gameEventName", "isGameEventActive"])]
    OrvaneEventSource<string, bool> OnGameEventBannerDisplayed { get; set; }

    [LogEvent("GameEvent", "GameEventOpenCategory", ["gameEventName", "categoryName"])]
    OrvaneEventSource<string, string> OnGameEventOpenCategory { get; set; }
}

/// <inheritdoc cref="IGameEventLauncherBannerUseCase"/>
[AutoRegisterUseCase]
public sealed class GameEventLauncherBannerUseCase : GameEventLauncher, IGameEventLauncherBannerUseCase, IGameEventBannerInfoProvider
{
    [AutoDispose] private readonly IGameEventBannerUseCaseComponent banner;

    public GameEventLauncherBannerUseCase() => banner = CreateComponent<IGameEventBannerUseCaseComponent>();

    public OrvaneEventSource<string, bool> OnGameEventBannerDisplayed { get; set; } = new();

    public void TryDisplayGameEventBanner()
    {
        Helper.RefreshGameEventState();
        var isDue = Helper.IsGameEventReminder() || Helper.IsGameEventActive();
        if (!isDue || !Manager.GetGameEventData().TryGetValue(out var data)) return;

        OnGameEventBannerDisplayed.Invoke(data.GameEventName, Helper.IsGameEventActive());
        banner.OnMakeSpecialEventAction += CreateAsyncHandler<GameEventButtonAction>(action =>
        {
            // Whoever has opened it from the banner need not be greeted with it.
            NoteCard(data);
            return CarryOut(action, data);
        });
        banner.ShowGameEventBanner(data);
    }
}
