namespace Orvane.Backend;

/// <summary>The content buckets, one a game: catalogue, covers, previews and packages of the sample library.</summary>
internal sealed class ContentEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options) =>
        app.MapMethods("/content/{game}/V1/{**path}", ["GET", "HEAD"], async context =>
        {
            var route = context.Request.RouteValues;
            var file = await options.Library.Get((string)route["game"]!, route["path"] as string ?? "");
            await (file is null ? Results.NotFound() : Results.Bytes(file, enableRangeProcessing: true)).ExecuteAsync(context);
        });
}
