using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameFailedEventInfoProvider
{
    Optional<int> GetFailedEventPointsBonus(int currentLevel);
}

/// <summary>Knows the head start that the backend gives on each level after an event has run out.</summary>
public sealed class MultiMetaGameFailedEventInfoProvider : OrvaneObject, IMultiMetaGameFailedEventInfoProvider
{
    private const float TIME_BEFORE_DOWNLOAD_INFO_IN_SECONDS = 5;

    [Inject] private readonly MultiMetaGameConfig _config;
    private readonly PrefsList<int> _failedEventPoints = new("MultiMetaGameFailedEventInfoProvider_FailedEventPoints");

    public Optional<int> GetFailedEventPointsBonus(int currentLevel)
    {
        if (!_config.IsMultiMetaEnabled) OVL.Error("MultiMetaGame is not enabled");
        else if (currentLevel < 1) OVL.Error($"Invalid level: {currentLevel}");
        else if (currentLevel <= _failedEventPoints.Value.Count) return new(_failedEventPoints.Value[currentLevel - 1]);
        return new();
    }

    public void RequestRefreshFailedEventPointsData()
    {
        if (_config.IsMultiMetaEnabled) Async.Run(Refresh);
    }

    private async Task Refresh()
    {
        await Async.Delay(TIME_BEFORE_DOWNLOAD_INFO_IN_SECONDS);
        if (await MultiMetaGameRequests.Create("GET", _config.FailedEventsBonusDataURL, _config.ApiKey).Ask(Async.CancellationToken) is not { } response) return;

        if (!JsonNode.TryParse(response.Text, out var json) || !json.Has("points"))
        {
            OVL.Error("Failed to parse data");
            return;
        }

        _failedEventPoints.Value = json["points"].IsArray ? [.. json["points"].Children.Select(static points => points.AsInt)] : [];
        _failedEventPoints.Save();
    }
}

[AutoRegister]
public sealed class MultiMetaGameFailedEventInfoProviderService : OrvaneService<MultiMetaGameFailedEventInfoProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IMultiMetaGameFailedEventInfoProvider)];

    public override bool ShouldAutoStart { get; set; } = true;

    protected override void OnStart()
    {
        Service = new MultiMetaGameFailedEventInfoProvider();
        Service.RequestRefreshFailedEventPointsData();
    }
}
