using System.Xml.Linq;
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

          --all               everything there is, as one sheet
          --after SECONDS     game time before the picture; usual is 1
          --dark, --light, --tablet, --language XX, --size WxH as for ./play
          --capture FILE      another file
        """;

    private const string Folder = "artifacts/looks";

    public static int Draw(Options options)
    {
        var names = options.LooksAtAll ? AllNames().ToList() : options.Looks.ConvertAll(Find);
        if (names.Count == 0) throw new FormatException("./look needs a name; --help tells more.");

        var data = options.DataFolder ?? Path.Combine(Path.GetTempPath(), $"orvane-look-{Guid.NewGuid():N}");
        var errors = 0;
        try
        {
            using var host = WindowHost.Open(Game.SettingsOf(options) with
            {
                IsUnseen = true, DataFolder = data, WindowSize = options.Size ?? (options.Profile.Width / 2, options.Profile.Height / 2), IsDark = options.IsDark ?? false,
            })!;
            var (width, height) = options.Size ?? (Screen.Width / 2, Screen.Height / 2);
            if (names.Exists(NeedsApplication)) StartApplication(host, options);

            Log.Written += (level, _, _) => errors += level == LogLevel.Error ? 1 : 0;
            List<(string Name, byte[] Png)> pictures = [];
            foreach (var name in names)
            {
                pictures.Add((name, DrawOne(host, name, options.After, width, height)));
                if (!options.LooksAtAll) Write(name, pictures[^1].Png);
            }

            if (options.LooksAtAll) Write("all", MakeSheet(pictures));
        }
        finally
        {
            if (options.DataFolder is null) Files.DeleteFolder(data);
        }

        return errors == 0 ? 0 : 1;

        void Write(string name, byte[] png)
        {
            var file = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, name.Replace('/', '-') + ".png"));
            Files.Write(file, png);
            Console.WriteLine(file);
        }
    }

    private static byte[] DrawOne(WindowHost host, string name, double after, int width, int height)
    {
        // The application may have loaded the scene by itself, as it does with its menu.
        Node? shown = null;
        var isLoadedHere = false;
        if (!Scenes.AllNames.Contains(name)) shown = Show(name);
        else if (!Scenes.IsLoaded(name)) isLoadedHere = Scenes.Load(name).IsLoading;

        for (var frame = 0; frame < Math.Max(2, after * 60); frame++) host.Frame();
        var picture = Renderer.Capture(width, height);
        var png = picture.EncodePng();

        EngineObject.DestroyNow(picture);
        EngineObject.DestroyNow(shown);
        if (isLoadedHere && Scenes.IsLoaded(name)) Scenes.Unload(name);
        host.Frame();
        return png;
    }

    /// <summary>Puts a template, document or picture on a canvas of its own, above everything else.</summary>
    private static Node Show(string name)
    {
        var root = new Node("Look");
        root.Add<Canvas>().Order = short.MaxValue;
        var ground = new Node("Ground") { Parent = root };
        ground.Add<Rectangle>().Inset(default);
        ground.Add<Image>().Color = SystemEvents.IsDark ? new Color(0.11f, 0.12f, 0.14f) : new Color(0.96f, 0.94f, 0.91f);

        if (IsDocument(name))
        {
            var document = new Node("Document") { Parent = root };
            document.Add<Rectangle>().Inset(default);
            document.Add<Document>().Source = name;
        }
        else if (Assets.Load<Template>(name) is { } template) template.Instantiate(root);
        else if (Assets.Load<Sprite>(name) is { } sprite)
        {
            var picture = new Node("Picture") { Parent = root };
            picture.Add<Rectangle>().SetSize(sprite.Size * Math.Min(1, Screen.Width * 0.9f / sprite.Size.X));
            picture.Add<Image>().Sprite = sprite;
        }

        return root;
    }

    /// <summary>Runs the game until its menu is there. Its answers come from a real backend, so time passes as it does for a player.</summary>
    private static void StartApplication(WindowHost host, Options options)
    {
        LocalWorld.Open(options);
        _ = Game.Start();
        for (var frame = 0; frame < 30 * 60 && !Scenes.IsLoaded("MainScene"); frame++)
        {
            host.Frame();
            Thread.Sleep(10);
        }
    }

    // What is made of the engine's parts alone shows without the application, and much sooner.
    private static bool NeedsApplication(string name)
    {
        if (ReadXml(name) is not { } root) return false;

        return root.DescendantsAndSelf().Any(element => element.Name.LocalName == "Use"
            ? NeedsApplication(element.Attribute("template")?.Value ?? "")
            : TypeNames.Find(element.Name.LocalName, typeof(Component))?.Assembly is { } home && home != typeof(Node).Assembly && home != typeof(Looks).Assembly);
    }

    private static bool IsDocument(string name) => ReadXml(name) is { Name.LocalName: not ("Node" or "Use" or "Scene") };

    private static XElement? ReadXml(string name)
    {
        var file = Path.Combine(PersistentData.AppData, Scenes.AllNames.Contains(name) ? "Scenes" : "Resources", name + ".xml");
        return File.Exists(file) ? XElement.Load(file) : null;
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
