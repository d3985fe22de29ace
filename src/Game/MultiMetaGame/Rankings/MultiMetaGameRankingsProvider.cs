using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Knows how many players have reached each level, at once from the last run and soon from the backend.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class MultiMetaGameRankingsProvider : OrvaneObject, IMultiMetaGameRankingsProvide
{
    private const float SecondsBetweenRefreshes = 6 * 60 * 60;

    [Inject] private readonly MultiMetaGameConfig _config;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly ILevelsInfoProvider _levelsInfoProvider = null!;
    [AutoDispose] private readonly RankingsDownloaderHelper _downloaderHelper = new();
    private readonly PrefsDictionary<int, float> _levelsPercentage = new("MultiMetaGameRankingsProvider_LevelsPercentage");
    private readonly PrefsDictionary<int, int> _levelsUserCount = new("MultiMetaGameRankingsProvider_LevelsUserCount");
    private bool isOutdated;

    public MultiMetaGameRankingsProvider()
    {
        if (!_config.IsMultiMetaEnabled) return;

        // Among few players one's own step changes the figures: without this "nobody" would stand on the player's own level.
        _multiMetaGame.OnEventStarted += CreateHandler<IMultiMetaGameLevelingEvent>(_ => RequestRefresh());
        _multiMetaGame.OnEventFinished += CreateHandler(RequestRefresh);
        Async.Run(async () =>
        {
            while (true)
            {
                RequestRefresh();
                await Async.Delay(SecondsBetweenRefreshes);
            }
        });
    }

    public OrvaneEventSource OnRankingsChanged { get; set; } = new();

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();

    public MarowenRankings GetRankings() =>
        new(_multiMetaGame.CurrentLevel, _levelsPercentage.Value, _levelsPercentage.Value.Count > 0 ? _levelsUserCount.Value : []);

    private void RequestRefresh()
    {
        isOutdated = true;
        Async.Run(Refresh);
    }

    private async Task Refresh()
    {
        await Async.WaitUntil(() => _levelsInfoProvider.GetLevelsCount() > 0);
        while (isOutdated)
        {
            isOutdated = false;
            if ((await _downloaderHelper.DownloadRankingsData()).TryGetValue(out var text)) Take(text);
            else isOutdated = true;
        }
    }

    private void Take(string text)
    {
        try
        {
            UpdateTables(JsonNode.Parse(text)["player_level_percentages"]);
        }
        catch (Exception error) when (error is FormatException or OverflowException or KeyNotFoundException)
        {
            OVL.Fatal(error);
            return;
        }

        OnRankingsChanged.Invoke();
    }

    /// <summary>Who stands on a level has reached all below it.</summary>
    private void UpdateTables(JsonNode levels)
    {
        var players = Enumerable.Range(1, _levelsInfoProvider.GetLevelsCount()).ToDictionary(static level => level, static _ => 0);
        var percentages = players.Keys.ToDictionary(static level => level, static _ => 0f);
        foreach (var name in levels.Keys)
        {
            var (level, count, share) = (int.Parse(name, CultureInfo.InvariantCulture), levels[name][0].AsInt, levels[name][1].AsFloat.Round(2));
            if (share >= 1) share = MathF.Truncate(share);

            players[level] += count;
            percentages[level] = share;
            for (var lower = 1; lower < level; lower++)
            {
                players[lower] += count;
                percentages[lower] = Math.Max(percentages[lower], share);
            }
        }

        (_levelsUserCount.Value, _levelsPercentage.Value) = (players, percentages);
        _levelsUserCount.Save();
        _levelsPercentage.Save();
    }
}

public sealed class RankingsDownloaderHelper : OrvaneObject
{
    private const float Timeout = 3;

    [Inject] private readonly MultiMetaGameConfig _config;
    private readonly RequestRetryingTimeProvider _retryingTimeProvider = new(TimeSpan.FromSeconds(5), TimeSpan.FromMinutes(5));

    public async Task<Optional<string>> DownloadRankingsData() =>
        new((await MultiMetaGameRequests.Create("GET", _config.RankingsURL, _config.ApiKey, timeout: Timeout).Ask(_retryingTimeProvider, Async))?.Text);
}
