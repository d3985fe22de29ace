namespace Orvane.Content;

/// <summary>Brings the file of an art to the device, if it is not there yet.</summary>
public interface IPlayableContentGameplayFileDownloader : IDisposable
{
    /// <returns>False when the server refuses the file, or the device cannot store it.</returns>
    Task<bool> DownloadFileIfNeeded(IPlayableContentItem item, IProgress<float>? progress);
}
