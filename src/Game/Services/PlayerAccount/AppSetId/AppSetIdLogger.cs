namespace Orvane.Services;

/// <summary>Reports the id that the family's apps share on this device.</summary>
public interface IAppSetIdLogger : IDisposable
{
    void LogAppSet();
}

/// <inheritdoc cref="IAppSetIdLogger"/>
[AutoRegisterUseCase]
public class AppSetIdLogger : OrvaneUseCase, IAppSetIdLogger
{
    [Inject] private readonly IAppSetIdProvider appSetIdProvider = null!;

    [LogEvent("AppSetId", "OnProvided", ["appSetId"])]
    public OrvaneEventSource<string?> OnAppSetProvided { get; set; } = new();

    public void LogAppSet() =>
        Async.Run(async () => OnAppSetProvided.Invoke(await Async.WaitFor(appSetIdProvider.RequestAppSet())), allowMultipleInvocations: true);
}
