/*
 * Keeps a list of the sources that want the screen blocked and drives one component from it. The
 * first OnDisplay shows the component, and later ones only add to the list and restart the timer.
 * It is hidden when the last entry is taken out by OnHide, or when the player closes it or the
 * timer runs out; those two drop all sources at once.
 */
namespace Orvane.Toolkit;

/// <summary>Blocks the screen for as long as at least one source asks for it, but never longer than half a minute.</summary>
public interface IProcessingScreen
{
    /// <param name="allowClose">Whether the player may close it; counts for the source that opens it.</param>
    void OnDisplay(string source, bool allowClose);

    bool IsDisplayed();
    void OnHide(string source);
}

/// <inheritdoc cref="IProcessingScreen"/>
[AutoRegister]
public sealed class ProcessingScreenManager : OrvaneObject, IProcessingScreen
{
    private const float LongestSeconds = 30;

    [AutoDispose] private readonly IProcessingScreenComponent _processingScreenComponent;
    private readonly List<string> _sources = [];
    private readonly HandlersReleaseTrigger _trigger = new();
    private bool _isProcessingScreenActive;

    public ProcessingScreenManager() => _processingScreenComponent = CreateComponent<IProcessingScreenComponent>();

    public bool IsDisplayed() => _isProcessingScreenActive;

    public void OnDisplay(string source, bool allowClose)
    {
        // Drops the pending timeout, so the 30 seconds count from the latest call: displays at 0
        // and 20 seconds put the timeout at 50.
        Async.CancelAll();
        // A source that displays twice is listed twice and has to hide twice.
        _sources.Add(source);
        if (!_isProcessingScreenActive)
        {
            // Joined only on opening and released in Close, so a close by hand is handled once.
            _processingScreenComponent.OnCloseByHand.Join(CreateHandler(HideAfterTime, _trigger));
            _processingScreenComponent.Show(ProcessingScreenVariant.Throbber, allowClose);
            _isProcessingScreenActive = true;
        }

        Async.RunAfterTime(HideAfterTime, LongestSeconds);
        OVL.Debug($"ProcessingScreen Show source: {source} sources.Count: {_sources.Count} isProcessingScreenActive: {_isProcessingScreenActive}");
    }

    public void OnHide(string source)
    {
        // Takes out one entry at most; an unknown source changes nothing in the list.
        _sources.Remove(source);
        _isProcessingScreenActive = _sources.Count > 0;
        OVL.Debug($"ProcessingScreen Hide source: {source} sources.Count: {_sources.Count} isProcessingScreenActive: {_isProcessingScreenActive}");
        if (!_isProcessingScreenActive) Close();
    }

    private void HideAfterTime()
    {
        _sources.Clear();
        _isProcessingScreenActive = false;
        Close();
    }

    private void Close()
    {
        _processingScreenComponent.Hide();
        _trigger.ReleaseAll();
        Async.CancelAll();
    }
}
