namespace Orvane.Backend;

/// <summary>Tells that the backend is there: the game times this answer to learn how good the connection is.</summary>
internal sealed class PresenceEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options) => app.MapMethods("/", ["GET", "HEAD"], () => Results.Ok());
}
