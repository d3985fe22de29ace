using Orvane.Engine;

namespace Orvane.Library;

public interface IDebugBucketAccess
{
    /// <summary>The text of a test file; without success there is none.</summary>
    Task<(string? Data, bool IsSuccess)> GetFileData(string s3DataPath);
}

[AutoRegister]
public class DebugBucketAccess : OrvaneObject, IDebugBucketAccess
{
    private const float SOFT_TIMEOUT = 10;

    public async Task<(string? Data, bool IsSuccess)> GetFileData(string s3DataPath)
    {
        var address = string.Format(CachedResourceDatabase<DeveloperToolsDB>.Get()?.DebugBucketUrl ?? "", s3DataPath);
        var response = await Async.WaitFor(new WebRequest(address) { Timeout = SOFT_TIMEOUT }.Send());
        if (response.Status == 200) return (response.Text, true);

        OVL.Error(response.Status == 0
            ? "Failed to download data from bucket with error " + response.Error
            : "Failed to download data from bucket with error");
        return (null, false);
    }
}
