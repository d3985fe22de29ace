using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>Shows the popup of a running event, once.</summary>
public interface IGameEventLauncherPopupUseCase : IDisposable
{
    Task TryDisplayGameEventPopup();
}

public interface IGameEventPopupInfoProvider
{
    [LogEvent("GameEvent", "GameEventStarted", ["gameEventName"])]
    OrvaneEventSource<string> OnGameEventStarted { get; set; }

    [LogEvent("GameEvent", "GameEventPopupDisplayed", ["gameEventName"])]
    OrvaneEventSource<string> OnGameEventPopupDisplayed { get; set; }

    [LogEvent("GameEvent", "GameEventOpenCategory", ["gameEventName", "categoryName"])]
    OrvaneEventSource<string, string> OnGameEventOpenCategory { get; set; }
}

/// <inheritdoc cref="IGameEventLauncherPopupUseCase"/>
[AutoRegisterUseCase]
public sealed class GameEventLauncherPopupUseCase : GameEventLauncher, IGameEventLauncherPopupUseCase, IGameEventPopupInfoProvider
{
    [AutoDispose] private readonly IGameEventPopupUseCase popup;

    public GameEventLauncherPopupUseCase()
    {
        popup = CreateComponent<IGameEventPopupUseCase>();
        popup.OnGameEventOpenCategory += CreateHandler(OnGameEventOpenCategory);
    }

    public OrvaneEventSource<string> OnGameEventStarted { get; set; } = new();
    public OrvaneEventSource<string> OnGameEventPopupDisplayed { get; set; } = new();

    public async Task TryDisplayGameEventPopup()
    {
        Helper.RefreshGameEventState();
        if (!Helper.IsGameEventActive() || !Manager.GetGameEventData().TryGetValue(out var data)) return;
        if (NoteCard(data)) return;

        OnGameEventStarted.Invoke(data.GameEventName);
        OnGameEventPopupDisplayed.Invoke(data.GameEventName);
        await CarryOut(await Async.WaitFor(popup.ShowGameEventPopupAsync(data)), data);
    }
}
