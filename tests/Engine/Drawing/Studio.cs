using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Drawing;

/// <summary>A host whose pictures are really drawn, in logical pixels.</summary>
internal sealed class Studio : IDisposable
{
    private readonly GlWindow window = new("Test", new((16, 16), IsMaximised: false), takesShape: false, isUnseen: true);

    public HeadlessHost Host { get; } = new();

    public Camera MakeCamera(float size = 960)
    {
        var camera = new Node("Camera") { LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        (camera.IsOrthographic, camera.Size) = (true, size);
        return camera;
    }

    /// <summary>A square of the given width that faces the camera, with its own vertex colour.</summary>
    public MeshRenderer MakeSquare(string shader, Color color, Vector3 place, float width)
    {
        var mesh = MeshShapes.Quad.Copy();
        mesh.SetColors([color, color, color, color]);
        var square = new Node("Square") { LocalPosition = place, LocalScale = new Vector3(width, width, 1) }.Add<MeshRenderer>();
        (square.Mesh, square.SharedMaterial) = (mesh, new Material(shader));
        return square;
    }

    /// <summary>Draws the screen at half its size, as in a window.</summary>
    public Texture Draw()
    {
        Host.Frame();
        return Renderer.Capture(Screen.Width / 2, Screen.Height / 2);
    }

    /// <summary>The colour at a logical point of such a picture.</summary>
    public static string At(Texture picture, float x, float y) => picture.GetPixel((int)(x / 2), (int)(y / 2)).ToHex();

    public void Dispose()
    {
        Host.Dispose();
        window.Dispose();
    }
}
