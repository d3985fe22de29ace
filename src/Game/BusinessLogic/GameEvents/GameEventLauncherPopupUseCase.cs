using Orvane.Engine;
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
    /// <summary>One invitation is enough for all games of the device.</summary>
    private const string LastOfDevice = "event-displayed";

    [AutoDispose] private readonly IGameEventPopupUseCase popup;
    private readonly PrefsValue<string> lastDisplayed = new("GameEventPopupDisplayed", "");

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
        // The game's own memory counts only until there is one of all games: it may be that of an earlier year.
        var wasShown = data.GameEventNameKey is { Length: > 0 } key && (DeviceNotes.Read(LastOfDevice) ?? lastDisplayed.Value) == key;
        lastDisplayed.Value = data.GameEventNameKey;
        DeviceNotes.Write(LastOfDevice, data.GameEventNameKey);
        if (wasShown) return;

        OnGameEventStarted.Invoke(data.GameEventName);
        OnGameEventPopupDisplayed.Invoke(data.GameEventName);
        await CarryOut(await Async.WaitFor(popup.ShowGameEventPopupAsync(data)), data);
    }
}
