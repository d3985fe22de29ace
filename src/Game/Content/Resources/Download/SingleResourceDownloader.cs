/*
 * Downloads one file over the web and writes it to its absolute path. Download sends the request
 * and hands the bytes to Write; failed answers and failed writes alike end as an unsuccessful
 * TaskResult. Trying again is left to ResourcesDownloader.
 */
using Orvane.Engine;

namespace Orvane.Content;

public interface IResourcesDownloader
{
    bool IsDownloaded(ResourceDefinition resourceDefinition);
    void DownloadResourceAsync(ResourceDefinition resourceDefinition, Action<TaskResult> onTaskEnded, TaskStateHandler stateHandler);
}

/// <summary>Fetches one file in one attempt.</summary>
public class SingleResourceDownloader : OrvaneObject, IResourcesDownloader
{
    private const float SOFT_TIMEOUT = 10;

    /// <summary>
    /// Tells only that a file is there; whether it is current is checked in ResourcesProvider.
    /// </summary>
    public bool IsDownloaded(ResourceDefinition resourceDefinition) => File.Exists(resourceDefinition.AbsolutePath);

    /// <summary>
    /// Multiple invocations are allowed because the controller runs several downloads side by side.
    /// </summary>
    public void DownloadResourceAsync(ResourceDefinition resourceDefinition, Action<TaskResult> onTaskEnded, TaskStateHandler stateHandler) =>
        Async.Run(async () => onTaskEnded(await Download(resourceDefinition)), allowMultipleInvocations: true);

    private async Task<TaskResult> Download(ResourceDefinition resourceDefinition)
    {
        var request = new WebRequest(resourceDefinition.ResourceDownloadingInfo!.FullOnlinePath) { Timeout = SOFT_TIMEOUT };
        var response = await request.Send(Async.CancellationToken);
        if (!response.IsSuccess) OVL.Debug($"Error, download failed: {response.Error} {request.PublicAddress} Frame: {GameTime.FrameCount}");
        // Success needs status 200, a body that is not empty and a finished write. A 200 with no
        // bytes is a failure, and nothing is written for it.
        if (response is { Status: 200, Bytes.Length: > 0 } && await Write(resourceDefinition.AbsolutePath, response.Bytes))
            return new TaskResult(true, "Resource downloading success");

        OVL.Debug($"Failed download: {request.PublicAddress} Frame: {GameTime.FrameCount}");
        return new TaskResult(false, "Resource downloading fail");
    }

    private async Task<bool> Write(string file, byte[] bytes)
    {
        try
        {
            await Async.WaitFor(Files.WriteAsync(file, bytes));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A full disk or a denied path becomes false and so a failed download, not an
            // exception that would keep onTaskEnded from being called.
            OVL.Error($"The downloaded file '{file}' could not be written: {exception.Message}");
            return false;
        }
    }
}
