using Orvane.Services;

namespace Orvane.Platform;

/// <summary>Has nothing to connect to, and is ready in the next frame.</summary>
[AutoRegister]
public sealed class LocalOnlineServices : OrvaneObject, IOnlineServices
{
    public Task Initialize(string environmentName) => Async.DelayFrame();
}
