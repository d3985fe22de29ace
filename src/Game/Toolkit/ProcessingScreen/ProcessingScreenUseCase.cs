namespace Orvane.Toolkit;

/// <summary>Blocks the screen while a feature works. It hides by itself if the feature never comes back.</summary>
public interface IProcessingScreenUseCase : IDisposable
{
    /// <param name="source">Names the feature; hide with the same name.</param>
    void Show(string source, bool allowClose);

    void Hide(string source);
    OrvaneEventSource OnClosed { get; set; }
}

/// <inheritdoc cref="IProcessingScreenUseCase"/>
[AutoRegisterUseCase]
public class ProcessingScreenUseCase : OrvaneUseCase, IProcessingScreenUseCase
{
    private const float TIMEOUT = 15;

    [Inject] private readonly IProcessingScreen _processingScreenObserver = null!;
    private string _cachedSource = "";

    public OrvaneEventSource OnClosed { get; set; } = new();

    public void Show(string source, bool allowClose)
    {
        _cachedSource = source;
        _processingScreenObserver.OnDisplay(source, allowClose);
        Async.RunAfterTime(() => Hide(_cachedSource), TIMEOUT);
    }

    public void Hide(string source)
    {
        _processingScreenObserver.OnHide(source);
        Async.CancelAll();
    }
}
