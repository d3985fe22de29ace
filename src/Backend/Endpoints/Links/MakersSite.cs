using System.Net;

namespace Orvane.Backend;

/// <summary>The makers' web site: the pages that settings and shared texts lead to, and the pictures with which the games invite to each other.</summary>
public sealed class MakersSite : IEndpoint
{
    /// <summary>What settings and offers call the backend, whose port is another at each start.</summary>
    public const string Address = "https://orvanedale.example/";

    /// <summary>The names that the games use when their settings cannot be read.</summary>
    private static readonly Dictionary<string, string> OtherNames = new()
    {
        ["diamond-painting-faq"] = "questions",
        ["marowen_diamond_painting"] = "download",
        ["terms-of-service"] = "terms",
        ["privacy-policy"] = "privacy",
    };

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        app.MapGet("/pages/{name}", (string name) => Page(options, OtherNames.GetValueOrDefault(name, name)));
        app.MapGet("/patterns/{code}", (string code) =>
            options.Library.GetPatternSheet(code) is { } sheet ? Page(options, "A pattern to stitch", sheet) : Results.NotFound());
        app.MapGet("/promo/{game}/{name}", async (string game, string name) =>
            await options.Library.GetPromotion(game, name) is { } file
                ? Results.Bytes(file, name.EndsWith(".png", StringComparison.Ordinal) ? "image/png" : "image/jpeg")
                : Results.NotFound());

        // All games have the same frame; those without a shared bucket name none.
        foreach (var route in (string[])["/share/{bucket}/Generic_frame_share.png", "/share/Generic_frame_share.png"])
            app.MapGet(route, async () => Results.Bytes(await options.Library.GetShareFrame(), "image/png"));
    }

    /// <summary>The first line of a page's file is its title.</summary>
    private static IResult Page(LocalBackendOptions options, string name)
    {
        var folder = Path.Combine(options.SampleFolder, "pages");
        var file = Directory.EnumerateFiles(folder, "*.html").FirstOrDefault(known => Path.GetFileNameWithoutExtension(known) == name);
        if (file is null) return Results.NotFound();

        var parts = File.ReadAllText(file).Split('\n', 2);
        return Page(options, parts[0], parts[1]);
    }

    private static IResult Page(LocalBackendOptions options, string title, string body)
    {
        var template = File.ReadAllText(Path.Combine(options.SampleFolder, "pages", "page.template"));
        return Results.Content(template.Replace("{title}", WebUtility.HtmlEncode(title)).Replace("{body}", body), "text/html; charset=utf-8");
    }
}
