namespace Orvane.Social;

public interface ISocialTabPullToRefresh : IDisposable
{
    void Run(IPullToRefreshController controller);
}

/// <summary>Turns a pull into a refresh, which ends with the next update of the profile or after two seconds.</summary>
[AutoRegisterUseCase]
public sealed class SocialTabPullToRefresh : OrvaneUseCase, ISocialTabPullToRefresh
{
    private const float PULL_TO_REFRESH_TIMEOUT_SECONDS = 2;

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialRefreshRequest _socialRefreshRequest = null!;
    [AutoDispose] private readonly PullToRefreshCooldown _pullToRefreshCooldown = new();
    private IPullToRefreshController _controller = null!;
    private bool _pullToRefreshInProgress;

    public void Run(IPullToRefreshController controller)
    {
        _controller = controller;
        controller.OnPullToRefreshRequested += CreateHandler(OnPullToRefreshRequested);
        _playerProfile.OnProfileUpdated += CreateHandler(CompletePullToRefresh);
    }

    private void OnPullToRefreshRequested()
    {
        _pullToRefreshInProgress = true;
        _socialRefreshRequest.RequestRefresh(force: _pullToRefreshCooldown.RequestRefresh());
        Async.Run(TimeOut);
    }

    private async Task TimeOut()
    {
        await Async.Delay(PULL_TO_REFRESH_TIMEOUT_SECONDS);
        CompletePullToRefresh();
    }

    private void CompletePullToRefresh()
    {
        if (!_pullToRefreshInProgress) return;

        _pullToRefreshInProgress = false;
        _controller.NotifyRefreshCompleted();
    }
}
