namespace Orvane.Services;

/// <summary>Reports which player this is, now and after each change.</summary>
public interface IPlayerAccountLogger : IDisposable
{
    void Run();
}

/// <inheritdoc cref="IPlayerAccountLogger"/>
[AutoRegisterUseCase]
public class PlayerAccountLogger : OrvaneUseCase, IPlayerAccountLogger
{
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;

    [LogEvent("Authentication", "PlayerAccount", "Detected", ["accountId"])]
    public OrvaneEventSource<string> OnPlayerAccountDetectedEventSource { get; set; } = new();

    public void Run()
    {
        Report();
        _playerAccountProvider.OnPlayerAccountChanged += CreateHandler(Report);
    }

    private void Report() => OnPlayerAccountDetectedEventSource.Invoke(_playerAccountProvider.PlayerId.Id);
}
