using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop;

/// <summary>What the window shows while the application wakes up. It makes way for the first picture of the application itself.</summary>
internal sealed class StartPicture : Behaviour
{
    public const string Path = "StartPicture";

    [Field] private Color light;
    [Field] private Color dark;
    [Field] private Image ground = null!;

    /// <summary>Opens the window in the colour in which the last run ended, or in that of the system.</summary>
    public static void ShowGround(WindowHost host, Options options)
    {
        var usual = Assets.Need<StartPicture>(Path);
        var last = options.IsDark is null ? ReadGround(FileOf(options)) : null;
        host.ShowPlain(last ?? (SystemEvents.IsDark ? usual.dark : usual.light));
    }

    public static void Show(WindowHost host)
    {
        Assets.Need<Template>(Path).Instantiate<StartPicture>().ground.Color = Renderer.Surround;
        host.Present();
    }

    /// <summary>Losing it is no harm.</summary>
    public static void KeepGround(Options options)
    {
        try
        {
            Files.Write(FileOf(options), "#" + Renderer.Surround.ToHex());
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The colour of the start is not kept: {exception.Message}");
        }
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main != null || Node.FindComponents<Canvas>().Count > 1) DestroyNow(Node);
    }

    private static string FileOf(Options options) => System.IO.Path.Combine(options.DataFolder, "start-colour");

    private static Color? ReadGround(string file)
    {
        try
        {
            return File.Exists(file) && Color.TryParse(File.ReadAllText(file), out var color) ? color : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
