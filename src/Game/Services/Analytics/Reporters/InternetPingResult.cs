using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The kind of network that the device reports.</summary>
public enum InternetSetting
{
    Disabled = 0,
    WiFi = 1,
    Cellular = 2,
    Undefined = 3,
}

/// <summary>What one check of the connection found.</summary>
/// <param name="responseTime">Milliseconds until the answer; below 0 when there was none.</param>
public sealed class InternetPingResult(NetworkReach networkReachability, bool hasConnection, float responseTime)
{
    public InternetSetting Setting { get; } = ToSetting(networkReachability);
    public bool HasConnection { get; } = hasConnection;
    public float ResponseTime { get; } = responseTime;

    public InternetQuality InternetQuality { get; } = !hasConnection ? InternetQuality.NoConnection : responseTime switch
    {
        < 300 => InternetQuality.VeryFast,
        < 500 => InternetQuality.Fast,
        < 800 => InternetQuality.Medium,
        < 1500 => InternetQuality.Slow,
        _ => InternetQuality.VerySlow,
    };

    private static InternetSetting ToSetting(NetworkReach reach)
    {
        switch (reach)
        {
            case NetworkReach.None: return InternetSetting.Disabled;
            case NetworkReach.Local: return InternetSetting.WiFi;
            case NetworkReach.Carrier: return InternetSetting.Cellular;
            default:
                OVL.Error((object)"Undefined network reachability");
                return InternetSetting.Undefined;
        }
    }
}
