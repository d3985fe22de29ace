namespace Orvane.Configuration;

/// <summary>Hears about the download and the use of the remote values.</summary>
public interface IRemoteValuesProviderListener
{
    void OnConfigDownloadingStarted();
    void OnConfigDownloadedWithSuccess(float timeInSeconds);
    void OnConfigDownloadedFailed(float timeInSeconds, int errorCode);
    void OnConfigDownloadedExceptionOnUserSide(string errorMessage);

    /// <param name="source">"None", "File" or "Remote".</param>
    void OnConfigProvided(string source);
    void OnDownloadedConfigDecodingFailed(string errorMessage);
    void OnKeyNotFoundInConfigFromRemote(string key);
}
