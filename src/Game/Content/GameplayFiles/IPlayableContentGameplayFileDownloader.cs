namespace Orvane.Content;

/// <summary>Brings the file of an art to the device, if it is not there yet.</summary>
public interface IPlayableContentGameplayFileDownloader : IDisposable
{
    Task DownloadFileIfNeeded(IPlayableContentItem item, IProgress<float>? progress);
}
