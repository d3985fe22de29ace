/*
 * Wraps a pattern link in a short text and hands it to the share manager behind a processing
 * screen that cannot be closed. SharePatternUseCase creates the text and screen use cases for a
 * single share and disposes both when it ends.
 */
namespace Orvane.Gameplays.CrossStitch;

public interface IPatternShareTextUseCase : IDisposable
{
    string GetTextToShare(string? shareLink);
}

[AutoRegisterUseCase]
public sealed class PatternShareTextUseCase : OrvaneUseCase, IPatternShareTextUseCase
{
    private const string ShareTextTerm = "Pattern Link: {0}";

    /// <summary>
    /// A null link is formatted as nothing, which leaves just "Pattern Link: ".
    /// </summary>
    public string GetTextToShare(string? shareLink) => string.Format(ShareTextTerm, shareLink);
}

/// <summary>Opens the share sheet with the link of a pattern.</summary>
public interface ISharePatternUseCase : IDisposable
{
    OrvaneEventSource OnShareSheetOpened { get; set; }

    /// <summary>Ends with the share, also when that fails.</summary>
    Task Share(string shareLink);
}

/// <inheritdoc cref="ISharePatternUseCase"/>
[AutoRegisterUseCase]
public sealed class SharePatternUseCase : OrvaneUseCase, ISharePatternUseCase
{
    private const string ProcessingSource = "SharePattern";

    [Inject] private readonly IShareManager _shareManager = null!;

    [LogEvent("CrossStitch", "SendPattern", "ShareSheetOpened")]
    public OrvaneEventSource OnShareSheetOpened { get; set; } = new();

    public async Task Share(string shareLink)
    {
        using var processingScreen = CreateUseCase<IProcessingScreenUseCase>();
        using var shareText = CreateUseCase<IPatternShareTextUseCase>();
        try
        {
            processingScreen.Show(ProcessingSource, allowClose: false);
            // Gives the processing screen a frame to appear before sharing starts.
            await Async.DelayFrame();
            await _shareManager.ShareTextAsync(shareText.GetTextToShare(shareLink));
            // Reached after the share call has completed without an exception, so a failed share
            // does not raise the event.
            OnShareSheetOpened.Invoke();
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            // Failures end here in the log, while a cancellation passes on to the caller; the
            // screen is hidden in both cases.
            OVL.Error($"(SharePatternUseCase) Failed to share pattern link: {exception}");
        }
        finally
        {
            processingScreen.Hide(ProcessingSource);
        }
    }
}
