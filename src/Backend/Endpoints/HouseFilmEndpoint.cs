namespace Orvane.Backend;

/// <summary>The video that stands in for rewarded ads on small devices.</summary>
internal sealed class HouseFilmEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options) =>
        app.MapGet("/films/morning_flight.avi", async () => Results.Bytes((await options.Library.GetHouseFilm())!, "video/x-msvideo"));
}
