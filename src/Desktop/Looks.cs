using Orvane.ContentMaker.Painting;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Desktop;

/// <summary>Draws scenes, templates and pictures into files, with nobody at the screen.</summary>
internal static class Looks
{
    public const string Help = """
        ./look NAME… [options]     draws a scene, template or picture into artifacts/looks/NAME.png

          library             the sample pictures: finished, as outlines and half coloured
          --all               everything there is, as one sheet
          --after SECONDS     game time before the picture; usual is 1
          --dark, --light, --tablet, --language XX, --size WxH as for ./play
          --capture FILE      another file
        """;

    private const string Folder = "artifacts/looks";

    public static int Draw(Options options)
    {
        if (options.Looks is ["library"])
        {
            foreach (var sheet in ContactSheet.WriteLibrary(Path.GetFullPath(Folder), DateOnly.FromDateTime(DateTime.Now))) Console.WriteLine(sheet);
            return 0;
        }

        var names = options.LooksAtAll ? AllNames().ToList() : options.Looks.ConvertAll(Find);
        if (names.Count == 0) throw new FormatException("./look needs a name; --help tells more.");

        var data = Path.Combine(Path.GetTempPath(), $"orvane-look-{Guid.NewGuid():N}");
        var errors = 0;
        Log.Written += (level, _, _) => errors += level == LogLevel.Error ? 1 : 0;
        try
        {
            using var host = WindowHost.Open(Game.SettingsOf(options) with
            {
                IsUnseen = true, DataFolder = data, WindowSize = options.Size ?? (options.Profile.Width / 2, options.Profile.Height / 2), IsDark = options.IsDark ?? false,
            })!;
            var (width, height) = options.Size ?? (Screen.Width / 2, Screen.Height / 2);
            List<(string Name, byte[] Png)> pictures = [];
            foreach (var name in names)
            {
                pictures.Add((name, DrawOne(host, name, options.After, width, height)));
                if (options.LooksAtAll) continue;

                var file = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, name.Replace('/', '-') + ".png"));
                Files.Write(file, pictures[^1].Png);
                Console.WriteLine(file);
            }

            if (options.LooksAtAll)
            {
                var file = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, "all.png"));
                Files.Write(file, MakeSheet(pictures));
                Console.WriteLine(file);
            }
        }
        finally
        {
            Files.DeleteFolder(data);
        }

        return errors == 0 ? 0 : 1;
    }

    private static byte[] DrawOne(WindowHost host, string name, double after, int width, int height)
    {
        Node? shown = null;
        if (Scenes.AllNames.Contains(name)) Scenes.Load(name);
        else shown = Show(name);

        for (var frame = 0; frame < Math.Max(2, after * 60); frame++) host.Frame();
        var picture = Renderer.Capture(width, height);
        var png = picture.EncodePng();

        EngineObject.DestroyNow(picture);
        EngineObject.DestroyNow(shown);
        if (Scenes.IsLoaded(name)) Scenes.Unload(name);
        host.Frame();
        return png;
    }

    /// <summary>Puts a template or picture on a canvas of its own.</summary>
    private static Node Show(string name)
    {
        var root = new Node("Look");
        root.Add<Canvas>();
        if (Assets.Load<Template>(name) is { } template) template.Instantiate(root);
        else if (Assets.Load<Sprite>(name) is { } sprite)
        {
            var picture = new Node("Picture") { Parent = root };
            picture.Add<Rectangle>().SetSize(sprite.Size * Math.Min(1, Screen.Width * 0.9f / sprite.Size.X));
            picture.Add<Image>().Sprite = sprite;
        }

        return root;
    }

    /// <summary>The scene, or the path of the template or picture, that somebody calls by that name.</summary>
    private static string Find(string name)
    {
        var known = AllNames().ToList();
        return known.Find(candidate => string.Equals(candidate, name, StringComparison.OrdinalIgnoreCase))
            ?? known.Find(candidate => candidate.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase))
            ?? throw new FormatException($"There is nothing to look at called '{name}'. There are: {string.Join(", ", known)}.");
    }

    private static IEnumerable<string> AllNames() => Scenes.AllNames.Concat(Assets.NamesOf<Template>()).Concat(Assets.NamesOf<Sprite>());

    private static byte[] MakeSheet(List<(string Name, byte[] Png)> pictures)
    {
        const int width = 240, height = 427, label = 28, gap = 16, columns = 8;
        var rows = (pictures.Count + columns - 1) / columns;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * (width + gap) + gap, rows * (height + label + gap) + gap));
        sheet.Canvas.Clear(new SKColor(0xEE, 0xEA, 0xE4));
        using var paint = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 14);
        for (var i = 0; i < pictures.Count; i++)
        {
            var (x, y) = (gap + i % columns * (width + gap), gap + i / columns * (height + label + gap));
            using var picture = SKImage.FromEncodedData(pictures[i].Png);
            var scale = Math.Min(width / (float)picture.Width, height / (float)picture.Height);
            sheet.Canvas.DrawImage(picture, SKRect.Create(x, y, picture.Width * scale, picture.Height * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            sheet.Canvas.DrawText(pictures[i].Name[(pictures[i].Name.LastIndexOf('/') + 1)..], x, y + height + 18, font, paint);
        }

        using var image = sheet.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();
    }
}
