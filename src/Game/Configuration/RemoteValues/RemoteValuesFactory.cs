using System.Security.Cryptography;
using System.Text;

namespace Orvane.Configuration;

/// <summary>Builds the remote values of a run and tells the start when their download makes it wait.</summary>
public sealed class RemoteValuesFactory(
    string userId,
    int buildNumber,
    OrvaneRvBucketInfo bucket,
    string appId,
    IDeviceRecognition deviceRecognition,
    IRemoteValuesNoConnectionListener noConnectionListener) : OrvaneObject
{
    private const string EnvironmentKey = "RV";
    private const string ApiVersion = "1";
    private const string CacheFileName = "cached_remote_values_v3.data";
    private const float FreshDownloadWait = 3;

    public async Task<IRemoteValuesProvider> Create(IRemoteValuesProviderListener listener, IEnvironmentProvider environment)
    {
        var platform = deviceRecognition.Platform;
        var settings = new DownloadSettings(
            bucket.Token,
            bucket.Environment,
            environment.GetValue("RV_ENCRYPT_KEY"),
            ApiVersion,
            environment.GetHost(EnvironmentKey) + "/get_remote_config/");
        var parameters = new RequestParameters(
            appId,
            userId,
            deviceRecognition.Application.Version,
            buildNumber,
            SystemInfoProvider.GetSystemInfo(platform.IsAndroidDevice),
            platform.PlatformName);

        using var configProvider = new ConfigProvider(
            new ConfigDownloader(settings, parameters, listener),
            buildNumber,
            CreateCacheFile(platform.IsEditor),
            bucket.IsDownloadEnabled,
            FreshDownloadWait,
            listener,
            new DirectClock());
        configProvider.OnBadConnection.Join(CreateHandler(noConnectionListener.ProvideBadConnectionInfo));
        configProvider.OnNoConnection.Join(CreateHandler(noConnectionListener.ProvideNoConnectionInfo));

        await Async.WaitFor(configProvider.RefreshConfig());
        return new RVProvider(listener, configProvider);
    }

    private ITextFileAccess CreateCacheFile(bool isEditor) => isEditor
        ? new TextFileAccess(CacheFileName)
        : new EncodedTextFileAccess(CacheFileName, MD5.HashData(Encoding.UTF8.GetBytes(bucket.AesConfigKey)));
}
