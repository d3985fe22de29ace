namespace Orvane.Social;

/// <summary>Asks for the profile every few minutes, so that the friends' activity stays current.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
[LogModule("SocialProfileAutoRefreshHeartBeatUseCase")]
public sealed class SocialProfileAutoRefreshHeartBeatUseCase : OrvaneUseCase, IAutoRunUseCase
{
    [Inject] private readonly SocialTabConfig _socialTabConfig;
    [Inject] private readonly ISocialRefreshRequest _socialRefreshRequest = null!;
    private AsyncTrigger? _disposeTrigger;

    public async Task Run()
    {
        if (_socialTabConfig is not { IsEnabled: true, ActivityRefreshIntervalInMinutes: > 0 and var minutes }) return;

        _disposeTrigger = new AsyncTrigger();
        OVL.Info($"Starting periodic profile refresh every {minutes} minutes");
        _ = Async.Run(() => Beat(minutes * 60f));
        await Async.WaitFor(_disposeTrigger);
    }

    protected override void OnDispose()
    {
        _disposeTrigger?.Invoke();
        base.OnDispose();
    }

    private async Task Beat(float seconds)
    {
        while (true)
        {
            await Async.Delay(seconds);
            OVL.Info("Periodic refresh triggered");
            _socialRefreshRequest.RequestRefresh(force: false);
        }
    }
}
