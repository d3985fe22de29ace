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
        app.MapGet("/pages/{name}", (string name, HttpRequest request) =>
        {
            var site = new Site(options, request);
            return site.Find(OtherNames.GetValueOrDefault(name, name)) is (var title, var body) ? site.Page(title, body) : Results.NotFound();
        });
        app.MapGet("/patterns/{code}", (string code, HttpRequest request) =>
        {
            var site = new Site(options, request);
            return options.Library.GetPatternSheet(code) is { } sheet && site.Find("pattern") is (var title, var body) ? site.Page(title, body + sheet, isAlone: request.Query.ContainsKey("alone")) : Results.NotFound();
        });
        app.MapGet("/promo/{game}/{name}", async (string game, string name) =>
            await options.Library.GetPromotion(game, name) is { } file
                ? Results.Bytes(file, name.EndsWith(".png", StringComparison.Ordinal) ? "image/png" : "image/jpeg")
                : Results.NotFound());

        // All games have the same frame; those without a shared bucket name none.
        foreach (var route in (string[])["/share/{bucket}/Generic_frame_share.png", "/share/Generic_frame_share.png"])
            app.MapGet(route, async () => Results.Bytes(await options.Library.GetShareFrame(), "image/png"));
    }

    /// <summary>The pages in the language that the reader likes best. English ones lie in the folder itself, others in one by the language's code.</summary>
    private sealed class Site(LocalBackendOptions options, HttpRequest request)
    {
        private const string English = "en";

        private static readonly string[] Listed = ["download", "questions", "group", "terms", "privacy"];

        private readonly string folder = Path.Combine(options.SampleFolder, "pages");

        private string Language
        {
            get
            {
                var known = Directory.EnumerateDirectories(folder).Select(place => Path.GetFileName(place)).Append(English).ToList();
                var wishes = request.GetTypedHeaders().AcceptLanguage.OrderByDescending(wish => wish.Quality ?? 1);
                return wishes.Select(wish => known.Find(code => wish.Value.StartsWith(code, StringComparison.OrdinalIgnoreCase))).FirstOrDefault(code => code is not null)
                    ?? English;
            }
        }

        /// <summary>The first line of a page's file is its title. "{folder}" in it stands for the data folder.</summary>
        public (string Title, string Body)? Find(string name)
        {
            string[] places = [Path.Combine(folder, Language), folder];
            var file = places.Where(Directory.Exists).SelectMany(place => Directory.EnumerateFiles(place, "*.html"))
                .FirstOrDefault(known => Path.GetFileNameWithoutExtension(known) == name);
            return file is not null && File.ReadAllText(file).Split('\n', 2) is [var title, var body] ? (title, body) : null;
        }

        /// <param name="isAlone">Without links to the others, for those who keep it.</param>
        public IResult Page(string title, string body, bool isAlone = false)
        {
            var links = isAlone ? "" : string.Concat(Listed.Select(name => $"""<a href="/pages/{name}">{WebUtility.HtmlEncode(Find(name)?.Title)}</a>"""));
            var template = File.ReadAllText(Path.Combine(folder, "page.template"));
            return Results.Content(
                template.Replace("{language}", Language).Replace("{title}", WebUtility.HtmlEncode(title)).Replace("{links}", links)
                    .Replace("{body}", body.Replace("{folder}", WebUtility.HtmlEncode(options.Keys.Folder))),
                "text/html; charset=utf-8");
        }
    }
}
