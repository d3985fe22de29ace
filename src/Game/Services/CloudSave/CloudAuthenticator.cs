namespace Orvane.Services;

/// <summary>Opens the way to the cloud, once a session; a failure is final.</summary>
public interface ICloudAuthenticator : IDisposable
{
    bool IsAuthenticated { get; }

    OrvaneEventSource OnAuthenticated { get; set; }

    Task<bool> Authenticate();
}

/// <inheritdoc cref="ICloudAuthenticator"/>
public class CloudAuthenticator(ICloud cloudAdapter) : OrvaneObject, ICloudAuthenticator
{
    private readonly ICloud _cloudAdapter = cloudAdapter;

    public bool IsAuthenticated { get; private set; }

    public OrvaneEventSource OnAuthenticated { get; set; } = new();

    public async Task<bool> Authenticate()
    {
        OVL.Info("Starting cloud authentication");
        if (!await Async.WaitFor(_cloudAdapter.InitializeAndAuthenticate()))
        {
            OVL.Error("Cloud authentication failure");
            return false;
        }

        OVL.Debug("Cloud authentication success");
        IsAuthenticated = true;
        OnAuthenticated.Invoke();
        return true;
    }
}
