using System.Diagnostics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>The current seasonal event, as far as it can be shown: it counts only once its content is on the device.</summary>
public interface IGameEventsManager
{
    Optional<GameEventData> GetGameEventData();
    bool IsGameEventActive();

    /// <summary>Whether the event is announced, and has not begun.</summary>
    bool IsGameEventReminder();

    int GetExpMultiplier();
    InAppDiscount GetEventDiscount();

    /// <summary>Chooses the event anew, and gives the player its collection.</summary>
    void RefreshActiveEvent();

    /// <summary>Clears away the content of past events, and fetches that of the current and the next one.</summary>
    Task RefreshEventContent();

    JsonNode GetCurrentThemeConfig();
}

public interface IGameEventContentInfoProvider
{
    [LogEvent("GameEvent", "GameEventDataDownloaded", ["gameEventName", "isAllFilesValid", "downloadingTime"])]
    OrvaneEventSource<string, bool, string> OnGameEventDataDownloaded { get; set; }

    [LogEvent("GameEvent", "GameEventDataRemoved", ["contentNameRemoved"])]
    OrvaneEventSource<string> OnGameEventDataRemoved { get; set; }
}

/// <inheritdoc cref="IGameEventsManager"/>
public sealed class GameEventsManager : OrvaneObject, IGameEventsManager, IGameEventContentInfoProvider
{
    // Both happen while the program starts, before analytics listens.
    private const float SecondsBeforeDownloadReport = 3;
    private const float SecondsBeforeRemovalReport = 4;

    [Inject] private readonly IGameEvent gameEvent = null!;
    [Inject] private readonly IGameEventGalleryInfo galleryInfo = null!;
    [AutoDispose] private readonly IGameEventContentProvider contentProvider;

    /// <summary>Of each event whose content was looked for in this run, whether it is there.</summary>
    private readonly Dictionary<string, bool> knownContent = [];

    private readonly PrefsValue<int> newestVersion = new("GameEventConfigVersion", -1);
    private readonly GameEventDefinitionConfig config;
    private readonly IClock clock;
    private SingleGameEventConfig activeConfig;
    private bool forceDisableEvents;
    private bool wasContentLookedFor;
    private bool hasMenuAsked;

    public GameEventsManager(GameEventDefinitionConfig config, IClock clock, IGameEventContentProvider contentProvider)
    {
        (this.config, this.clock, this.contentProvider) = (config, clock, contentProvider);
        RefreshActiveEvent();
    }

    public OrvaneEventSource<string, bool, string> OnGameEventDataDownloaded { get; set; } = new();
    public OrvaneEventSource<string> OnGameEventDataRemoved { get; set; } = new();

    private bool isContentValid => !activeConfig.IsEmpty && knownContent.GetValueOrDefault(activeConfig.ContentName);

    public Optional<GameEventData> GetGameEventData()
    {
        if (activeConfig.IsEmpty) return new();

        var (terms, button) = (activeConfig.LocalizationConfig, activeConfig.ButtonConfig);
        return new(new GameEventData(button.ButtonNameKey, button.ButtonColorValue)
        {
            GameEventName = activeConfig.ContentName,
            GameEventNameKey = terms.EventName,
            GameEventDescriptionKey = terms.DescriptionKey,
            GameEventBoldDescriptionKey = terms.BoldDescriptionKey,
            ContentImage = contentProvider.GetAllEventImages(activeConfig.ContentName, activeConfig.ImagePopupConfig),
            StartDate = activeConfig.StartDate,
            EndDate = activeConfig.EndDate,
            DaysBeforeEventReminder = activeConfig.DaysBeforeEventReminder,
            StartButtonCategoryName = button.CategoryNameID,
            TimerTextDuringEventKey = terms.TimerTextDuringEventKey,
            TimerTextBeforeEventKey = terms.TimerTextBeforeEventKey,
        });
    }

    public bool IsGameEventActive() => config.AreGameEventsAvailable && isContentValid && gameEvent.IsEventActive() && !forceDisableEvents;

    public bool IsGameEventReminder() => isContentValid && activeConfig.IsAnnouncedAt(clock.LocalTime) && clock.LocalTime <= activeConfig.EndDate;

    public int GetExpMultiplier() => IsGameEventActive() ? activeConfig.ExpMultiplier : 1;

    public InAppDiscount GetEventDiscount() => IsGameEventActive() ? activeConfig.KindOfDiscount : InAppDiscount.NONE;

    public void RefreshActiveEvent()
    {
        gameEvent.SelectActiveEventOrNone();
        activeConfig = gameEvent.ActiveEventConfig;
        if (activeConfig.IsEmpty || config.Version > newestVersion.Value) newestVersion.Value = config.Version;
        TryClaimEventGallery();
        hasMenuAsked = wasContentLookedFor;

        // In a window that stays open for weeks, one event follows another; and the net may have been away before.
        if (wasContentLookedFor && !activeConfig.IsEmpty && !isContentValid) BeginRefreshOfContent();
    }

    public async Task RefreshEventContent()
    {
        wasContentLookedFor = true;
        contentProvider.DeleteContentForNotExistingEvents(
            config.GameEventsConfigs, name => Async.RunAfterTime(() => OnGameEventDataRemoved.Invoke(name), SecondsBeforeRemovalReport));
        if (activeConfig is { IsEmpty: false } current) await LoadContent(current);
        if (gameEvent.GetNextActiveEvent() is { IsEmpty: false } next) await LoadContent(next);
    }

    public JsonNode GetCurrentThemeConfig()
    {
        if (activeConfig.IsEmpty) return new JsonObject();

        var theme = activeConfig.ThemesConfig as JsonObject ?? [];
        theme["contentName"] = activeConfig.ContentName;
        return theme;
    }

    /// <summary>Goes on beside the start of the program.</summary>
    internal void BeginRefreshOfContent() => Async.Run(RefreshEventContent);

    private void TryClaimEventGallery()
    {
        if (!IsGameEventActive() || string.IsNullOrEmpty(galleryInfo.EventGalleryID)) return;

        if (GetDependency<IUserState>().PlayableContent.MainContent.Collections.Find(galleryInfo.EventGalleryID) is not { } collection)
        {
            OVL.Error("GameEventManager - Collection to claim not found");
            forceDisableEvents = true;
            return;
        }

        using var claim = CreateUseCase<IClaimCollection>();
        claim.Claim(collection, ClaimSource.Event);
    }

    private async Task LoadContent(SingleGameEventConfig of)
    {
        var begin = Stopwatch.GetTimestamp();
        var isValid = await Async.WaitFor(contentProvider.TryLoadAndExtractContent(of.ContentName, of.ImagePopupConfig.GetAllImages()));
        var time = Stopwatch.GetElapsedTime(begin).ToString();
        Async.RunAfterTime(() => OnGameEventDataDownloaded.Invoke(of.ContentName, isValid, time), SecondsBeforeDownloadReport);
        knownContent[of.ContentName] = isValid;
        // On a first start in the season the files come after the menu, which has asked for the collection in vain.
        if (hasMenuAsked) TryClaimEventGallery();
    }
}

public static class GameEventManagerFactory
{
    public static GameEventsManager Create(GameEventDefinitionConfig config, IClock clock)
    {
        var downloader = new GameEventContentDownloader(PersistentData.Folder, config.Path, config.BucketTypePostfix);
        var files = new GameEventContentFilesManager(PersistentData.Folder);
        return new GameEventsManager(config, clock, new GameEventContentProvider(downloader, files));
    }
}

[AutoRegister]
public sealed class GameEventsService : OrvaneService<GameEventsManager>
{
    public override Type[] Interfaces { get; } = [typeof(IGameEventsManager), typeof(IGameEventContentInfoProvider)];

    protected override bool PreloadSupported => true;

    protected override Task OnPreload()
    {
        Service = GameEventManagerFactory.Create(GetConfig<GameEventDefinitionConfig>(), GetDependency<IClock>());
        Service.BeginRefreshOfContent();
        return Task.CompletedTask;
    }

    protected override void OnStart() { }
}
