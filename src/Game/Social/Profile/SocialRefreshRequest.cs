using Orvane.Services;

namespace Orvane.Social;

public interface ISocialRefreshRequest
{
    /// <summary>Asks for a fresh profile. Unless forced, that waits until a minute has passed since the last one.</summary>
    void RequestRefresh(bool force);
}

/// <summary>Spares the backend: all who want fresh data ask here.</summary>
[AutoRegister]
[LogModule("SocialRefreshService")]
public sealed class SocialRefreshRequest : OrvaneObject, ISocialRefreshRequest
{
    private const float CatchUpSeconds = 5;
    private static readonly TimeSpan ExternalRequestCooldown = TimeSpan.FromMinutes(1);

    [Inject] private readonly ISocialRemoteDataRefresh _remoteData = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private DateTime _lastExternalRequestUtc = DateTime.MinValue;
    private bool _wasRefreshRequested;

    public SocialRefreshRequest()
    {
        // The store has to listen before the first answer comes, and to have dropped the old player before the new one is asked for.
        GetDependency<IPlayerProfile>();
        GetDependency<ISocialPlayerChange>().OnPlayerChanged += CreateHandler(Refresh);
        Refresh();
        Async.Run(RunSkippedRefreshes);
    }

    private bool IsCooldownOver => !_dateProvider.UtcNow.IsWithin(ExternalRequestCooldown, of: _lastExternalRequestUtc);

    public void RequestRefresh(bool force)
    {
        if (force || IsCooldownOver) Refresh();
        else _wasRefreshRequested = true;
    }

    private void Refresh()
    {
        OVL.Info("Refresh remote social data");
        _remoteData.RequestRefresh();
        _wasRefreshRequested = false;
        _lastExternalRequestUtc = _dateProvider.UtcNow;
    }

    private async Task RunSkippedRefreshes()
    {
        while (true)
        {
            await Async.Delay(CatchUpSeconds);
            if (_wasRefreshRequested && IsCooldownOver) Refresh();
        }
    }
}
