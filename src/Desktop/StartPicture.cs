using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop;

/// <summary>What the window shows while the application wakes up. It makes way for the first picture of the application itself.</summary>
internal sealed class StartPicture : Behaviour
{
    public const string Path = "StartPicture";
    private const string Note = "start-colour";

    [Field] private Color light;
    [Field] private Color dark;
    [Field] private Image ground = null!;

    /// <summary>Opens the window in the colour in which the last run ended, or in that of the system.</summary>
    public static void ShowGround(WindowHost host, Options options)
    {
        var usual = Assets.Need<StartPicture>(Path);
        var isKept = Color.TryParse(DeviceNotes.Read(Note), out var last) && options.IsDark is null;
        host.ShowPlain(isKept ? last : SystemEvents.IsDark ? usual.dark : usual.light);
        host.Keeping += static () => DeviceNotes.Write(Note, $"#{Renderer.Surround.ToHex()}");
    }

    public static void Show(WindowHost host)
    {
        Assets.Need<Template>(Path).Instantiate<StartPicture>().ground.Color = Renderer.Surround;
        host.Present();
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main != null || Node.FindComponents<Canvas>().Count > 1) DestroyNow(Node);
    }
}
