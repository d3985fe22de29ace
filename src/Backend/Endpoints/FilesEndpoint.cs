using Microsoft.Extensions.FileProviders;

namespace Orvane.Backend;

/// <summary>Everything that is handed out as it lies on disk: the content buckets and the lists of known devices.</summary>
internal sealed class FilesEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options)
    {
        Serve(app, "/content", options.ContentFolder);
        Serve(app, "/devices", Path.Combine(options.SampleFolder, "devices"));
    }

    private static void Serve(WebApplication app, string route, string folder)
    {
        Directory.CreateDirectory(folder);
        app.UseStaticFiles(new StaticFileOptions
        {
            RequestPath = route,
            FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
            ServeUnknownFileTypes = true,
        });
    }
}
