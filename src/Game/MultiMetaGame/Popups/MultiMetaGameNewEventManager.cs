using Orvane.Toolkit;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameNewEventScreenProvider
{
    /// <returns>Whether the popup comes up, as soon as no other is open.</returns>
    bool TryShowNewEventScreen();

    /// <summary>The next event is to be announced.</summary>
    void PrepareNewEventScreen();
}

/// <summary>Announces, once, the event that a player has been waiting for.</summary>
[AutoRegister]
public sealed class MultiMetaGameNewEventManager : OrvaneObject, IMultiMetaGameNewEventScreenProvider
{
    [Inject] private readonly IMultiMetaGameCoreEvents _multiMetaGameEvents = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;
    private readonly PrefsValue<bool> _showNewEventPopup = new("ShowNewEventPopup", false);
    private readonly PrefsValue<string> _idOfLastShownEvent = new("MultiMetaGameNewEventManager_idOfLastShownEvent", "");
    private int _excessPoints;

    public MultiMetaGameNewEventManager() =>
        _multiMetaGameEvents.OnEventStarted += CreateHandler<IMultiMetaGameLevelingEvent>(started => _excessPoints = started.PointsExcess);

    public void PrepareNewEventScreen() => _showNewEventPopup.Value = true;

    public bool TryShowNewEventScreen()
    {
        if (!_showNewEventPopup.Value) return false;

        _showNewEventPopup.Value = false;
        var eventId = _multiMetaGame.GetCurrentEventId();
        if (eventId == _idOfLastShownEvent.Value) return false;

        _idOfLastShownEvent.Value = eventId;
        Async.Run(ShowNewEventStartedPopup);
        return true;
    }

    private async Task ShowNewEventStartedPopup()
    {
        await Async.WaitUntil(() => !popups.PopupSystem.IsAnyPopupActive());
        using var popup = UsingObjectScope(CreateUseCase<IMultiMetaGameNewEventUseCase>);
        await Async.WaitFor(popup.ShowNewEventPopup(_excessPoints));
        _excessPoints = 0;
    }
}
