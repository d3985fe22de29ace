using System.Text.RegularExpressions;
using System.Xml.Linq;
using Orvane.Bootstrap;
using Orvane.ContentMaker.Painting;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Library;
using Orvane.Platform.Plugins;
using Orvane.Toolkit;
using SkiaSharp;

namespace Orvane.Desktop;

/// <summary>Draws scenes, templates and pictures into files, with nobody at the screen.</summary>
internal static class Looks
{
    public const string Help = """
        ./look NAME… [options]     draws a scene, template or picture into artifacts/looks/NAME.png
        ./look popups              draws every popup, light and dark, on phone and tablet, or on the screen that --size names
        ./look library [SET…]      draws the sample pictures as a game makes them; --game chooses which
        ./look tour NAME           walks the tours that have this word in their name, and draws the pictures of each as a sheet
        ./look themes              draws every colour of the themes, light and dark

          --all               everything there is, as one sheet
          --after SECONDS     game time before the picture; usual is 1
          --dark, --light, --profile NAME, --language NAME, --size WxH as for ./play
          --capture FILE      another file
        """;

    private const string Folder = "artifacts/looks";

    public static int Draw(Options options)
    {
        if (options.Looks is ["library", .. var sets])
        {
            var today = DateOnly.FromDateTime(DateTime.Now);
            foreach (var sheet in ContactSheet.WriteLibrary(Path.GetFullPath(Folder), options.Game, today, sets)) Console.WriteLine(sheet);
            return 0;
        }

        if (options.Looks is ["popups" or "themes"])
        {
            var sheet = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, options.Looks[0] + ".png"));
            Files.Write(sheet, MakeSheet(options.Looks[0] == "popups" ? LookAtThemes.DrawPopups(options) : LookAtThemes.DrawColors(options), columns: 4));
            Console.WriteLine(sheet);
            return 0;
        }

        // The first scene starts the whole program, which cannot run a second time beside the others' services; nor can those.
        var names = options.LooksAtAll
            ? AllNames().Where(name => name != Game.FirstScene && !name.StartsWith("AppDependencies/", StringComparison.Ordinal)).ToList()
            : options.Looks.ConvertAll(Find);
        if (names.Count == 0) throw new FormatException("./look needs a name; --help tells more.");

        using var errors = new ErrorWatch();
        InHost(options, options.Profile, host =>
        {
            // The first scene brings the application up itself.
            if (names.Exists(name => name != Game.FirstScene && NeedsApplication(name))) StartServices(host, options);
            var (width, height) = options.Size ?? (Screen.Width / 2, Screen.Height / 2);
            List<(string Name, byte[] Png)> pictures = [];
            foreach (var name in names)
            {
                pictures.Add((name, DrawOne(host, name, options.After, width, height)));
                if (options.LooksAtAll)
                {
                    // Many templates show nothing until code fills them.
                    if (IsBlank(pictures[^1].Png)) pictures.RemoveAt(pictures.Count - 1);
                    continue;
                }

                var file = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, name.Replace('/', '-') + ".png"));
                Files.Write(file, pictures[^1].Png);
                Console.WriteLine(file);
                if (IsBlank(pictures[^1].Png)) Console.WriteLine("It has one colour only: code fills or shows it in the game.");
            }

            if (options.LooksAtAll)
            {
                var file = options.Capture ?? Path.GetFullPath(Path.Combine(Folder, "all.png"));
                // About as wide as it is high.
                Files.Write(file, MakeSheet(pictures, columns: (int)Math.Ceiling(Math.Sqrt(pictures.Count * 1.7))));
                Console.WriteLine(file);
            }
        });
        return errors.Report();
    }

    /// <summary>Does the work in a host without a window, whose data are gone afterwards.</summary>
    public static void InHost(Options options, DeviceProfile profile, Action<WindowHost> work)
    {
        var data = Path.Combine(Path.GetTempPath(), $"orvane-look-{Guid.NewGuid():N}");
        try
        {
            using var host = WindowHost.Open(Game.SettingsOf(options) with
            {
                IsUnseen = true, Profile = profile, DeviceFolder = data, DataFolder = Path.Combine(data, "game"),
                WindowSize = options.Size ?? (profile.Width / 2, profile.Height / 2), IsDark = options.IsDark ?? false,
            })!;
            work(host);
        }
        finally
        {
            Files.DeleteFolder(data);
        }
    }

    /// <summary>Brings up the application without its scenes, for templates that ask for themes and services.</summary>
    public static ApplicationRunner StartServices(WindowHost host, Options options)
    {
        LocalWorld.Open(options, host.Loop.Clock.Calendar);
        Game.Choose();
        NativePlugins.Register();
        var application = new ApplicationRunner();
        application.Prepare();
        var start = application.Run(areActivitiesEnable: false);
        while (!start.IsCompleted) NextFrame(host);

        start.GetAwaiter().GetResult();

        var loadingScreen = Orl.Get<ILoadingScreenManager>()!;
        loadingScreen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        while (loadingScreen.IsActive) host.Frame();
        return application;
    }

    /// <summary>Lets go of all that is static, so that the application can start again in another host.</summary>
    public static void StopServices(WindowHost host, ApplicationRunner application)
    {
        ObjectsTracker.IsVerifying = false;
        try
        {
            var stop = application.Stop();
            while (!stop.IsCompleted) NextFrame(host);
            stop.GetAwaiter().GetResult();
        }
        finally
        {
            ObjectsTracker.IsVerifying = true;
        }
    }

    /// <summary>Frames take no time here, but downloads and decoding do: the game's time stands still for them, though not for one that hangs.</summary>
    public static void NextFrame(WindowHost host)
    {
        for (var waited = 0; Network.Waiting + Jobs.UnderWay > 0 && waited < 50; waited++) Thread.Sleep(1);
        host.Frame();
    }

    /// <summary>What the screen shows, as a PNG.</summary>
    public static byte[] Capture(int width, int height)
    {
        var picture = Renderer.Capture(width, height);
        var png = picture.EncodePng();
        EngineObject.DestroyNow(picture);
        return png;
    }

    private static byte[] DrawOne(WindowHost host, string name, double after, int width, int height)
    {
        Node? shown = null;
        if (Scenes.AllNames.Contains(name)) Scenes.Load(name);
        else shown = Show(name);

        for (var frame = 0; frame < Math.Max(2, after * 60); frame++) NextFrame(host);
        var png = Capture(width, height);

        EngineObject.DestroyNow(shown);
        if (Scenes.IsLoaded(name)) Scenes.Unload(name);
        host.Frame();
        return png;
    }

    /// <summary>Puts a template, document or picture on a canvas of its own, above everything else.</summary>
    private static Node Show(string name)
    {
        var root = new Node("Look");
        root.Add<Canvas>().Order = CanvasOrder.Look;
        var ground = MakeFilling("Ground");
        ground.Add<Image>().Color = SystemEvents.IsDark ? new Color(0.11f, 0.12f, 0.14f) : new Color(0.96f, 0.94f, 0.91f);

        if (IsDocument(name)) MakeFilling("Document").Add<Document>().Source = name;
        else if (Assets.Load<Template>(name) is { } template) template.Instantiate(root);
        else if (Assets.Load<Sprite>(name) is { } sprite)
        {
            // Icons are white until somebody tints them, and shadows black: both show on a middle tone.
            ground.Get<Image>()!.Color = new Color(0.62f, 0.66f, 0.68f);
            var picture = MakeFilling("Picture");
            picture.Rectangle!.Inset(new Insets(60, 60, 60, 60));
            var image = picture.Add<Image>();
            (image.Sprite, image.KeepsAspect) = (sprite, true);
        }

        return root;

        Node MakeFilling(string part)
        {
            var node = new Node(part);
            node.SetParent(root, keepWorldPlacement: false);
            node.Add<Rectangle>().Inset(default);
            return node;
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

    private static bool IsBlank(byte[] png)
    {
        using var picture = SKBitmap.Decode(png);
        return picture.Pixels.Distinct().Take(2).Count() < 2;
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
        if (known.Find(candidate => string.Equals(candidate, name, StringComparison.OrdinalIgnoreCase)) is { } whole) return whole;

        var namesakes = known.FindAll(candidate => candidate.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase));
        if (namesakes.Count == 0)
            throw new FormatException($"There is nothing to look at called '{name}'.{NameAkin(name, known)} The names are those of the files in assets; --all draws a sheet of everything.");
        if (namesakes.Count > 1) Console.Error.WriteLine($"This is {namesakes[0]}. Of the same name: {string.Join(", ", namesakes.Skip(1))}");
        return namesakes[0];
    }

    private static string NameAkin(string name, IEnumerable<string> known)
    {
        var words = Regex.Matches(name, "[A-Z]?[a-z]{3,}").Select(static word => word.Value).Where(static word => word != "Popup").ToArray();
        var akin = known.Where(candidate => words.Any(word => candidate.Contains(word, StringComparison.OrdinalIgnoreCase))).Take(12).ToArray();
        return akin.Length == 0 ? "" : $" There are {string.Join(", ", akin)}.";
    }

    private static IEnumerable<string> AllNames() => Scenes.AllNames.Concat(Assets.NamesOf<Template>()).Concat(Assets.NamesOf<Sprite>());

    public static byte[] MakeSheet(List<(string Name, byte[] Png)> pictures, int columns)
    {
        const int label = 20, gap = 12;
        // As high as the pictures need: those of a wide screen are low.
        var width = columns > 5 ? 135 : 405;
        var height = (int)pictures.Max(picture => Math.Min(width * 16 / 9f, width / ShapeOf(picture.Png)));
        var rows = (pictures.Count + columns - 1) / columns;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * (width + gap) + gap, rows * (height + label + gap) + gap));
        sheet.Canvas.Clear(new SKColor(0xEE, 0xEA, 0xE4));
        using var paint = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, columns > 5 ? 10 : 14);
        for (var i = 0; i < pictures.Count; i++)
        {
            var (x, y) = (gap + i % columns * (width + gap), gap + i / columns * (height + label + gap));
            using var picture = SKImage.FromEncodedData(pictures[i].Png);
            var scale = Math.Min(width / (float)picture.Width, height / (float)picture.Height);
            sheet.Canvas.DrawImage(picture, SKRect.Create(x, y, picture.Width * scale, picture.Height * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            var caption = pictures[i].Name[(pictures[i].Name.LastIndexOf('/') + 1)..];
            sheet.Canvas.DrawText(caption[..font.BreakText(caption, width)], x, y + height + 15, SKTextAlign.Left, font, paint);
        }

        using var image = sheet.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();

        static float ShapeOf(byte[] png)
        {
            using var codec = SKCodec.Create(new MemoryStream(png));
            return codec.Info.Width / (float)codec.Info.Height;
        }
    }
}
