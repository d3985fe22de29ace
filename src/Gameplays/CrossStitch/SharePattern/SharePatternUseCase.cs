namespace Orvane.Gameplays.CrossStitch;

/// <summary>Opens the share sheet with the link of a pattern.</summary>
public sealed class SharePatternUseCase : OrvaneUseCase
{
    private const string ProcessingSource = "SharePattern";
    private const string ShareTextTerm = "Pattern Link: {0}";

    [Inject] private readonly IShareManager _shareManager = null!;

    [LogEvent("CrossStitch", "SendPattern", "ShareSheetOpened")]
    public OrvaneEventSource OnShareSheetOpened { get; set; } = new();

    public async Task Share(string shareLink)
    {
        using var processingScreen = CreateUseCase<IProcessingScreenUseCase>();
        try
        {
            processingScreen.Show(ProcessingSource, allowClose: false);
            await Async.DelayFrame();
            await _shareManager.ShareTextAsync(string.Format(ShareTextTerm, shareLink));
            OnShareSheetOpened.Invoke();
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error($"(SharePatternUseCase) Failed to share pattern link: {exception}");
        }
        finally
        {
            processingScreen.Hide(ProcessingSource);
        }
    }
}
