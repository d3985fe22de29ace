using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>A line from a point in a direction of length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>What a camera does with the picture before it draws.</summary>
public enum ClearMode { Color, Depth, Nothing }

/// <summary>
/// Shows what stands before its node. Cameras draw by their order, each on top of the one before. In a target without
/// depth of its own the drawing borrows one, so that nearer things still cover farther ones.
/// </summary>
public sealed class Camera : Behaviour
{
    private float? aspect;

    [Field] public bool IsOrthographic { get; set; }

    /// <summary>Half the height of the view in world units, for orthographic cameras.</summary>
    [Field] public float Size { get; set; } = 5;

    /// <summary>The vertical angle of the view in degrees, for perspective cameras.</summary>
    [Field] public float FieldOfView { get; set; } = 60;

    [Field] public float Near { get; set; } = 0.3f;
    [Field] public float Far { get; set; } = 1000;
    [Field] public Color Background { get; set; } = Color.Black;
    [Field] public ClearMode Clears { get; set; }

    /// <summary>A bit for each layer that the camera sees.</summary>
    [Field] public int Mask { get; set; } = -1;

    /// <summary>Lower cameras draw first.</summary>
    [Field] public int Order { get; set; }

    [Field] public RenderTarget? Target { get; set; }

    /// <summary>Calculates light beyond white, which bloom needs.</summary>
    [Field] public bool IsHighRange { get; set; }

    /// <summary>Off where all shaders soften their own edges: four samples a pixel are dear without a graphics card.</summary>
    [Field] public bool SmoothsEdges { get; set; } = true;

    /// <summary>Cameras that draw on top of this one's picture, in their order here. They keep its colours and begin with fresh depth.</summary>
    public List<Camera> Stack { get; } = [];

    /// <summary>The first running camera on a node with the tag "MainCamera", else the first running one.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Renderer.Cameras)
                if (camera.Node.Tag == "MainCamera") return camera;
            return Renderer.Cameras.Count == 0 ? null : Renderer.Cameras[0];
        }
    }

    /// <summary>Width by height of the picture; that of target or screen unless it is set.</summary>
    public float Aspect
    {
        get => aspect ?? PixelSize.X / PixelSize.Y;
        set => aspect = value;
    }

    public void ResetAspect() => aspect = null;

    /// <summary>The size of the picture in logical pixels.</summary>
    public Vector2 PixelSize => Target == null ? Screen.Size : new Vector2(Target.Width, Target.Height);

    /// <summary>From the world to the camera: x right, y up, z away from it.</summary>
    public Matrix4x4 View
    {
        get
        {
            // The node's scale must not change the picture.
            var placement = Matrix4x4.CreateFromQuaternion(Node.Rotation);
            placement.Translation = Node.Position;
            Matrix4x4.Invert(placement, out var view);
            return view;
        }
    }

    public Matrix4x4 Projection => GetProjection(Near, Far);

    internal Matrix4x4 GetProjection(float near, float far)
    {
        var height = IsOrthographic ? Size : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
        var range = far - near;
        var matrix = new Matrix4x4 { M11 = 1 / (height * Aspect), M22 = 1 / height };
        if (IsOrthographic) (matrix.M33, matrix.M43, matrix.M44) = (2 / range, -(far + near) / range, 1);
        else (matrix.M33, matrix.M34, matrix.M43) = ((far + near) / range, 1, -2 * far * near / range);
        return matrix;
    }

    /// <summary>The point on the screen in pixels from the lower left, with the distance before the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var viewport = WorldToViewport(point);
        return new Vector3(viewport.X * PixelSize.X, viewport.Y * PixelSize.Y, viewport.Z);
    }

    /// <summary>The point as a share of the picture, with the distance before the camera as z.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(seen, Projection);
        var w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3(clip.X / w / 2 + 0.5f, clip.Y / w / 2 + 0.5f, seen.Z);
    }

    /// <summary>The world's point at a place on the screen and a distance before the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(new Vector3(point.X / PixelSize.X, point.Y / PixelSize.Y, point.Z));

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var height = IsOrthographic ? Size : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2) * point.Z;
        var seen = new Vector3((point.X * 2 - 1) * height * Aspect, (point.Y * 2 - 1) * height, point.Z);
        return Node.Position + Vector3.Transform(seen, Node.Rotation);
    }

    /// <summary>A ray through a point of the screen that starts on the near plane.</summary>
    public Ray ScreenRay(Vector2 point) => ViewportRay(point / PixelSize);

    public Ray ViewportRay(Vector2 point)
    {
        var start = ViewportToWorld(new Vector3(point, Near));
        var direction = IsOrthographic ? Node.Forward : Vector3.Normalize(start - Node.Position);
        return new Ray(start, direction);
    }

    /// <summary>Draws into the target now, in the middle of a frame; everything else stays as it was.</summary>
    public void Render() => Renderer.Render(this);

    protected override void OnEnabled() => Renderer.Add(this);
    protected override void OnDisabled() => Renderer.Remove(this);
}
