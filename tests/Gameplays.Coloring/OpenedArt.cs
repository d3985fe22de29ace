using System.Numerics;
using System.Text;
using Orvane.Content;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>One art in the scene of colouring.</summary>
public sealed class OpenedArt : OpenedScene
{
    /// <summary>A sun over two hills.</summary>
    public const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 1000">
        <rect x="0" y="0" width="1000" height="1000" fill="#88c0d0"/>
        <circle cx="300" cy="320" r="170" fill="#fad287"/>
        <path d="M0 700C300 500 600 560 1000 760V1000H0Z" fill="#76a65c"/>
        <path d="M0 860C400 740 800 820 1000 900V1000H0Z" fill="#428058"/>
        </svg>
        """;

    private readonly string package;
    private string id = "";

    /// <param name="sample">One of the sample pictures instead of the drawing.</param>
    public OpenedArt(string? sample = null)
    {
        package = MakePackage(sample);
        Start();
        Open();
    }

    public InputController Hand => Node.FindComponents<InputController>()[0];
    public List<SVGObject> Shapes => Node.FindComponents<SVGImageShapesRenderer>()[0].SVGDocument.RootElement.ElementList;
    public List<SVGObject> Spots => Node.FindComponents<SVGImageSpotsRenderer>()[0].SVGDocument.RootElement.ElementList;

    public Camera Eye { get; private set; } = null!;
    public string ProgressFolder => RemoteDataPaths.GetPersistentDataFolderPath(id);
    public string PreviewFile => RemoteDataPaths.GetPersistentArtPreviewPath(id);
    public int ColoredSpots => Shapes.Sum(static shape => shape.Progress!.spotProgresses.Count(static spot => spot is not null));

    public static Vector2 Middle => new(Screen.Width / 2f, Screen.Height / 2f);

    public void Open(bool wasFinished = false)
    {
        Open("ArtSceneColoring", id, package, wasFinished, ProgressFolder);
        Eye = Node.FindComponents<Camera>().First(static camera => camera.Node.Name == "MainCamera");
    }

    public void Tap(Vector2 at, TouchKind kind = TouchKind.Finger) => Program.Tap(at, kind);

    public void Drag(Vector2 from, Vector2 to, TouchKind kind = TouchKind.Finger)
    {
        const int Steps = 10;
        for (var step = 0; step <= Steps; step++)
        {
            LocalProgram.Touch(Vector2.Lerp(from, to, step / (float)Steps), step == 0 ? TouchPhase.Began : TouchPhase.Moved, kind);
            Host.Frame();
        }

        LocalProgram.Touch(to, TouchPhase.Ended, kind);
        Host.Frames(2);
    }

    public static bool IsColored(SVGObject spot) => spot.ParentShape!.Progress!.spotProgresses[spot.SpotLocalID] is not null;

    /// <summary>Brings a spot into the free part of the screen and taps on it.</summary>
    public void TapOn(SVGObject spot)
    {
        var camera = Eye;
        var place = new Vector3(spot.Rect.Center.X, -spot.Rect.Center.Y, 0);
        var at = camera.WorldToScreen(place);
        if (at.X < 30 || at.X > Screen.Width - 30 || at.Y < 300 || at.Y > Screen.Height - 30)
        {
            camera.Node.Position = place with { Z = camera.Node.Position.Z };
            Tap(Middle);
            // The picture returns into its borders.
            Host.Seconds(0.5);
            at = camera.WorldToScreen(place);
        }

        Tap(new Vector2(at.X, at.Y));
    }

    private string MakePackage(string? sample)
    {
        id = sample ?? "sun_over_hills";
        var drawing = PlannedArt.FromSvg(SourcePicture.Unnamed with { Id = id }, static () => new MemoryStream(Encoding.UTF8.GetBytes(Drawing)));
        var bytes = sample is null
            ? Program.Library.Encipher("coloring", id, new ColoringWriter().MakePackage(drawing))
            : Program.Library.Get("coloring", $"art_{id}/zipFile.bytes").Result!;
        var file = Path.Combine(PersistentData.Folder, "pictures", $"art_{id}", "zipFile.bytes");
        Files.Write(file, bytes);
        return file;
    }
}
