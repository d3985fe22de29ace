using Orvane.Services;

namespace Orvane.Platform;

/// <summary>The social network's kit. It gets ready by itself, for signing in waits for it even while its analytics are off.</summary>
[AutoRegister]
public class SocialSdk : OrvaneObject, ISocialSdk
{
    private const int StartFrames = 10;

    [AutoDispose] private readonly KitLog log = new("social-kit.log");
    private Action? whenInitialized;

    public SocialSdk() => Async.RunAfterFrame(() =>
    {
        IsInitialized = true;
        whenInitialized?.Invoke();
    }, StartFrames);

    public bool IsInitialized { get; private set; }
    public bool IsLoggedIn => GetDependency<ISocialLoginSdk>().IsLoggedIn;
    public bool LimitsEventUsage { get; set; }

    public void Initialize(Action onInitialized)
    {
        if (IsInitialized) onInitialized();
        else whenInitialized += onInitialized;
    }

    public void ActivateApp() => log.Write("activated");

    public void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, string>? parameters) =>
        log.Write($"{name} {valueToSum}: {(parameters is null ? "" : EventText.Describe(parameters))}");

    public void SetAdvertiserTrackingEnabled(bool isEnabled) => log.Write($"advertiser tracking = {isEnabled}");
}
