namespace Orvane.BusinessLogic;

/// <summary>Chooses the current one among the configured events, by the device's local time.</summary>
public interface IGameEvent
{
    /// <summary>The one that runs, else the one that is announced, else the empty record.</summary>
    SingleGameEventConfig ActiveEventConfig { get; }

    /// <exception cref="OverlappingGameEventsException">Then none is current.</exception>
    void SelectActiveEvent();

    bool IsEventActive();

    /// <summary>The one that follows within days, so that its content can be fetched ahead; else the empty record.</summary>
    SingleGameEventConfig GetNextActiveEvent();
}

public sealed class OverlappingGameEventsException() : Exception("More than one active game event configuration found");

/// <inheritdoc cref="IGameEvent"/>
public sealed class GameEvent : OrvaneObject, IGameEvent, IGameEventGalleryInfo
{
    private const int DaysOfVisibleGalleryBeforeStart = 7;
    private const int DaysToLookAhead = 5;

    [Inject] private readonly IClock clock = null!;
    private readonly GameEventDefinitionConfig config;

    public GameEvent(GameEventDefinitionConfig config)
    {
        this.config = config;
        this.SelectActiveEventOrNone();
    }

    public SingleGameEventConfig ActiveEventConfig { get; private set; }
    public string EventGalleryID => ActiveEventConfig.ButtonConfig.CategoryNameID is { } id and not nameof(GameEventButtonAction.OpenPremiumShop) ? id : "";
    public DateTime GalleryUnlockDate => ActiveEventConfig.StartDate;

    public bool ShouldGalleryBeVisible => config.AreGameEventsAvailable && !ActiveEventConfig.IsEmpty
        && clock.LocalTime.AddDays(DaysOfVisibleGalleryBeforeStart) >= ActiveEventConfig.StartDate && clock.LocalTime < ActiveEventConfig.EndDate;

    // One without a name or a readable date would otherwise run for ever.
    private IEnumerable<SingleGameEventConfig> Events => config.GameEventsConfigs.Where(gameEvent => !gameEvent.IsEmpty);

    public void SelectActiveEvent()
    {
        ActiveEventConfig = default;
        ActiveEventConfig = Events.Where(gameEvent => CheckEventTime(gameEvent.StartDate, gameEvent.EndDate)).ToList() switch
        {
            [] => Events.LastOrDefault(gameEvent => gameEvent.IsAnnouncedAt(clock.LocalTime)),
            [var running] => running,
            _ => throw new OverlappingGameEventsException(),
        };
    }

    public bool IsEventActive() => CheckEventTime(ActiveEventConfig.StartDate, ActiveEventConfig.EndDate);

    public SingleGameEventConfig GetNextActiveEvent()
    {
        var reference = ActiveEventConfig.IsEmpty ? clock.UtcTime.ToLocalTime() : ActiveEventConfig.EndDate;
        return (from gameEvent in Events
                let days = (gameEvent.StartDate - reference).TotalDays
                where gameEvent.ContentName != ActiveEventConfig.ContentName && days is > 0 and < DaysToLookAhead
                orderby (int)days
                select gameEvent).FirstOrDefault();
    }

    private bool CheckEventTime(DateTime start, DateTime end) => clock.LocalTime is var now && start <= now && now < end;
}

public static class GameEventExtensions
{
    /// <summary>A mistake in the makers' dates must not keep anybody from playing.</summary>
    public static void SelectActiveEventOrNone(this IGameEvent gameEvent)
    {
        try
        {
            gameEvent.SelectActiveEvent();
        }
        catch (OverlappingGameEventsException overlap)
        {
            OVL.Error(overlap);
        }
    }
}

[AutoRegister]
public sealed class EventService : OrvaneService<GameEvent>
{
    public override Type[] Interfaces { get; } = [typeof(IGameEvent), typeof(IGameEventGalleryInfo)];

    protected override void OnStart() => Service = new GameEvent(GetConfig<GameEventDefinitionConfig>());
}
