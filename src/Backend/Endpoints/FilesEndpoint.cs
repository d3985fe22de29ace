using Microsoft.Extensions.FileProviders;

namespace Orvane.Backend;

/// <summary>Everything that is handed out as it lies on disk: the lists of known devices and the test files of developers.</summary>
internal sealed class FilesEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options)
    {
        Serve(app, "/devices", Path.Combine(options.SampleFolder, "devices"));
        Serve(app, "/debug", Path.Combine(options.SampleFolder, "debug"));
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
