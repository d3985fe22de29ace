namespace Orvane.Services;

/// <summary>Answers from the platform's saved games, once those have said whether the player is signed in to them.</summary>
public abstract class NativeCloudDataProvider : OrvaneObject, INativeCloudTokenProvider, INativeCloudLegacyDataImporter
{
    private readonly AsyncTrigger<bool> initialization = new();

    protected NativeCloudDataProvider(INativeCloud adapter)
    {
        Adapter = adapter;
        adapter.InitializeAndAuthenticate(initialization.Invoke);
    }

    [AutoDispose] protected INativeCloud Adapter { get; }

    public abstract Task<ResultValue<bool, string>> GetToken();

    public async Task<ResultValue<bool, string>> ImportData()
    {
        if (!await IsInitialized()) return LegacyText.None;

        var loaded = new AsyncTrigger<ResultValue<bool, string>>();
        Adapter.Load((isSuccess, data, _) => loaded.Invoke(LegacyText.Of(isSuccess ? data?.newData : null)));
        return await Async.WaitFor(loaded);
    }

    protected Task<bool> IsInitialized() => Async.WaitFor(initialization);
}

/// <inheritdoc/>
public class AndroidNativeCloudDataProvider() : NativeCloudDataProvider(new NativeCloudAdaptersFactory().Build())
{
    public override async Task<ResultValue<bool, string>> GetToken() => LegacyText.Of(await IsInitialized() ? Adapter.GetUserToken() : null);
}

/// <summary>Has no saved games, but a token: the latest that the system has given, while a fresh one is fetched for the next time.</summary>
public class IOSNativeCloudDataProvider() : NativeCloudDataProvider(new DisabledNativeCloudAdapter())
{
    private readonly AsyncTrigger<UserTokenFetchResult> token = new();

    public override async Task<ResultValue<bool, string>> GetToken()
    {
        var commons = CommonsManager.Instance!.iOS_Specific!;
        commons.OnFetchUserTokenEnded.Add(OnFetched);
        commons.FetchUserToken();
        return await Async.WaitFor(token) is { Success: true } result ? LegacyText.Of(result.UserToken) : LegacyText.None;

        void OnFetched(UserTokenFetchResult fetched)
        {
            commons.OnFetchUserTokenEnded.Remove(OnFetched);
            token.Invoke(fetched);
        }
    }
}
