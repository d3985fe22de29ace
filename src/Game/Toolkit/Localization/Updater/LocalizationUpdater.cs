using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Brings the translations up to date at the start of the program, from the server or the last download.</summary>
public class LocalizationUpdater
{
    private readonly LocalizationConfig _config;
    private readonly LocalizationUnpacker _unpacker;
    private readonly string _eTagHeader;
    private readonly string _builtInTag;

    public LocalizationUpdater(LocalizationConfig config, LocalizationUnpacker unpacker, LocalizationValidator validator, LocalizationDB settings)
    {
        _config = config;
        _unpacker = unpacker;
        _eTagHeader = settings.eTag;
        _builtInTag = settings.localETag;
        _ = validator.Validate(TryApplyLocal, OnDownloadEnded, HasTable);
        OVL.Debug(HasLocalFile ? "Local file exists, validating with remote..." : "Local file doesn't exists, validating with remote...");
    }

    private string FilePath => Path.Combine(PersistentData.Folder, _config.LocalizationPath);

    private bool HasLocalFile => File.Exists(FilePath);

    private bool HasTable(string tag)
    {
        // The server has taken its texts back: those that the game has itself are the newest.
        if (tag == _builtInTag) File.Delete(FilePath);
        return tag == (HasLocalFile ? Preferences.GetText(_config.ETagSavePath) : _builtInTag);
    }

    /// <returns>Why the answer cannot be used; none when it is in use.</returns>
    private string? OnDownloadEnded(WebResponse? response)
    {
        var error = response is null ? null : ApplyRemote(response);
        if (response is null || error is not null) TryApplyLocal();
        return error;
    }

    private string? ApplyRemote(WebResponse response)
    {
        try
        {
            Terms.Import(_unpacker.GetLocalization(response.Text));
            Files.Write(FilePath, response.Text);
            Preferences.SetText(_config.ETagSavePath, response.Headers.GetValueOrDefault(_eTagHeader) ?? "");
            OVL.Debug("Applied and saved to local file from remote");
            return null;
        }
        // A damaged file can fail in any of its layers. The tag stays as it was, so that the next start tries again.
        catch (Exception error)
        {
            return error.Message;
        }
    }

    private void TryApplyLocal()
    {
        if (!HasLocalFile) return;

        try
        {
            Terms.Import(_unpacker.GetLocalization(File.ReadAllText(FilePath)));
            OVL.Debug("Applied from file");
        }
        catch (Exception error)
        {
            OVL.Warning((object)$"The translations in '{FilePath}' cannot be read: {error.Message}");
        }
    }
}

/// <summary>Begins the update for the set that this build uses.</summary>
public class LocalizationUpdaterCreator : OrvaneObject
{
    private const float Timeout = 2;

    [Inject] private readonly LocalizationsUrlConfig _urlConfig;

    public LocalizationUpdater Create()
    {
        var config = DBs.BuildSettingsDB.UseDevLocalization
            ? LocalizationConfig.CreateDevelopment(_urlConfig.DownloadBaseUrl)
            : LocalizationConfig.CreateProduction(_urlConfig.DownloadBaseUrl);
        var settings = DBs.LocalizationDB;
        var downloader = new LocalizationDownloader(config.DownloadUrl, Timeout);
        var validator = new LocalizationValidator(config.DownloadUrl, Timeout, settings.eTag, downloader);
        return new LocalizationUpdater(config, new LocalizationUnpacker(settings), validator, settings);
    }
}
