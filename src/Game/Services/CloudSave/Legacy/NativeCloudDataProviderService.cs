namespace Orvane.Services;

/// <summary>The token of the device's platform account.</summary>
public interface INativeCloudTokenProvider
{
    Task<ResultValue<bool, string>> GetToken();
}

/// <summary>The record that earlier versions of the game kept among the platform's saved games.</summary>
public interface INativeCloudLegacyDataImporter
{
    Task<ResultValue<bool, string>> ImportData();
}

[AutoRegister]
public class NativeCloudDataProviderService : OrvaneService<INativeCloudTokenProvider>
{
    public override Type[] Interfaces { get; } = [typeof(INativeCloudTokenProvider), typeof(INativeCloudLegacyDataImporter)];

    protected override void OnStart() => Service = GetConfig<CloudConfig>().IsOrvaneCloudAsDefault switch
    {
        false when PlatformRecognitionNative.IsIOSMobile => new IOSNativeCloudDataProvider(),
        false when PlatformRecognitionNative.IsAndroidMobile => new AndroidNativeCloudDataProvider(),
        _ => new DisabledNativeCloudDataProvider(),
    };
}

public class DisabledNativeCloudDataProvider : OrvaneObject, INativeCloudTokenProvider, INativeCloudLegacyDataImporter
{
    public Task<ResultValue<bool, string>> GetToken() => Task.FromResult(LegacyText.None);

    public Task<ResultValue<bool, string>> ImportData() => Task.FromResult(LegacyText.None);
}
