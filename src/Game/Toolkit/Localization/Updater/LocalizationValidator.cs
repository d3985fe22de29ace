using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>Gets the file of translations.</summary>
public class LocalizationDownloader(string url, float timeout)
{
    /// <param name="onFinished">Is given the answer, or none when there was no good one. Tells whether it could be used.</param>
    public async Task Download(Func<WebResponse?, string?> onFinished)
    {
        LanguageSource.Downloader.DownloadStarted.LogEvent();
        var response = await new WebRequest(url) { Timeout = timeout }.Send();
        var error = onFinished(response.IsSuccess ? response : null) ?? (response.IsSuccess ? null : response.Error);
        LanguageSource.Downloader.DownloadEnded.LogEvent(error is null);
        if (error is not null) OVL.Error((object)("LocalizationDownloader Download. Error while downloading localizations! Error message: " + error));
    }
}

/// <summary>Asks whether the server has other translations than we have, and gets them only then.</summary>
public class LocalizationValidator(string url, float timeout, string eTagHeader, LocalizationDownloader downloader)
{
    /// <param name="hasTable">Whether the translations with that tag are on the device.</param>
    public async Task Validate(Action applyLocal, Func<WebResponse?, string?> downloadRemote, Func<string, bool> hasTable)
    {
        var response = await new WebRequest(url, "HEAD") { Timeout = timeout }.Send();
        if (!response.IsSuccess)
        {
            applyLocal();
            OVL.Error((object)("LocalizationValidator Validate. Error while downloading localizations! Error message: " + response.Error));
        }
        else if (hasTable(response.Headers.GetValueOrDefault(eTagHeader) ?? ""))
        {
            applyLocal();
            OVL.Debug("Applying Local Localization (from file or from saved in build)");
        }
        else
        {
            OVL.Debug("Downloading Remote Localization...");
            await downloader.Download(downloadRemote);
        }
    }
}
