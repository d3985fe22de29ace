using Orvane.Engine;

namespace Orvane.Social;

public interface IPullToRefreshController
{
    OrvaneEventSource OnPullToRefreshRequested { get; set; }
    void NotifyRefreshCompleted();
}

/// <summary>Keeps the indicator up from a pull until the refresh has ended, and long enough to be seen.</summary>
public sealed class PullToRefreshController : OrvaneObject, IPullToRefreshController
{
    private const float FADE_OUT_DURATION = 0.3f;

    [Inject] private readonly SocialTabConfig _config;
    private readonly IPullToRefreshView _view;
    private readonly FunFactPresenter _funFactPresenter;
    private bool _isRefreshing;
    private double _refreshStartTime;

    public PullToRefreshController(IPullToRefreshView view, FunFactPresenter funFactPresenter)
    {
        (_view, _funFactPresenter) = (view, funFactPresenter);
        view.SetPullThresholds(_config.PullActivationThreshold, _config.PullMaxThreshold);
        view.OnPullRefreshTriggered += CreateHandler(BeginRefresh);
    }

    [LogEvent("Social", "PullToRefreshTriggered")]
    public OrvaneEventSource OnPullToRefreshRequested { get; set; } = new();

    public void NotifyRefreshCompleted()
    {
        if (_isRefreshing) Async.RunAfterTime(HideRefreshIndicator, _config.MinimumIndicatorDisplayTime - (float)(GameTime.UnscaledNow - _refreshStartTime));
    }

    private void BeginRefresh()
    {
        if (_isRefreshing) return;

        (_isRefreshing, _refreshStartTime) = (true, GameTime.UnscaledNow);
        _view.ShowLoadingIndicator();
        _view.SetPullEnabled(false);
        OnPullToRefreshRequested.Invoke();
    }

    private void HideRefreshIndicator()
    {
        if (!_isRefreshing) return;

        _isRefreshing = false;
        _view.HideLoadingIndicator(FADE_OUT_DURATION);
        _funFactPresenter.Hide(FADE_OUT_DURATION);
        _view.SetPullEnabled(true);
    }
}
