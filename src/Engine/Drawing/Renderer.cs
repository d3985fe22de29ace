using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>Draws what the cameras see, and the interface above it.</summary>
public static class Renderer
{
    internal static List<Drawable> Drawables { get; } = [];
    internal static List<Camera> Cameras { get; } = [];
    internal static List<Light> Lights { get; } = [];

    internal static void Add(Camera camera)
    {
        var place = Cameras.Count;
        while (place > 0 && Cameras[place - 1].Order > camera.Order) place--;
        Cameras.Insert(place, camera);
    }

    internal static void Render(Camera camera) { }

    internal static void Read(RenderTarget? target, Rect area, Texture into, int x, int y) { }

    internal static void Clear(RenderTarget target, Color color) { }

    internal static void Forget(Surface surface) => surface.Handle = 0;

    internal static void Forget(Mesh mesh) => mesh.Buffers = null;
}

internal sealed class MeshBuffers;

internal sealed class ShaderProgram;

internal sealed class DrawList
{
    public void Add(Drawable owner, Mesh mesh, int submesh, Material material, in System.Numerics.Matrix4x4 world) { }
}
