using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>The picture of one camera: what it sees, its shadows and the canvases that it carries.</summary>
internal sealed class CameraPicture
{
    private const int ShadowSize = 2048;

    private static readonly Stack<CameraPicture> Idle = new();
    private static Material? caster;
    private static Material? instancedCaster;
    private static (IDrawingDriver Driver, int Frame, int Texture)? shadows;

    private readonly DrawList list = new();
    private readonly PassValues values = new();
    private Fingerprint canvases;

    public Camera Camera => list.Camera;

    /// <summary>It belongs to the stack of another camera, whose colours stay.</summary>
    public bool IsOnTop { get; private set; }

    /// <summary>Edges in space want more samples than flat pictures, whose rims are soft already.</summary>
    public bool WantsSmoothEdges => Camera.SmoothsEdges && (!Camera.IsOrthographic || list.NeedsLight);

    public static CameraPicture Borrow() => Idle.TryPop(out var picture) ? picture : new CameraPicture();

    /// <summary>An idle one would otherwise keep the meshes and textures of a scene that is long gone.</summary>
    public static void GiveBack(CameraPicture picture)
    {
        picture.list.Clear();
        Idle.Push(picture);
    }

    public void Collect(Camera camera, List<Drawable> drawables, bool isOnTop = false)
    {
        IsOnTop = isOnTop;
        list.Collect(camera, drawables);
        canvases = default;
        InterfaceRenderer.Prepare(camera, ref canvases);
    }

    public void AddTo(ref Fingerprint print)
    {
        AddViewTo(ref print);
        foreach (var part in list.Parts) print.Add(part.Look);
    }

    /// <summary>Tells what makes up the picture, from the lowest to the topmost.</summary>
    /// <param name="isOnStage">Each pixel of the window may take something from several of the picture.</param>
    public void AddTo(List<PicturePart> parts, bool isOnStage)
    {
        Fingerprint view = default;
        AddViewTo(ref view);
        parts.Add(new PicturePart(view, Rect.Everywhere));
        // What throws shadows changes the looks of other things.
        var reachesFar = isOnStage || (list.NeedsLight && list.HasShadowCasters);
        foreach (var part in list.Parts) parts.Add(reachesFar ? part with { Box = Rect.Everywhere } : part);
    }

    private void AddViewTo(ref Fingerprint print)
    {
        print.Add(list.Projection);
        print.Add(canvases);
        print.Add(Camera.Background.ToVector());
        print.Add(HashCode.Combine(Camera.Clears, Camera.IsHighRange, Camera.SmoothsEdges));
        if (Bloom.Of(Camera) is { } bloom) print.Add(HashCode.Combine(bloom.Threshold, bloom.Strength, bloom.Spread, bloom.Tint));
        if (!list.NeedsLight) return;

        print.Add(Renderer.Ambient.ToVector());
        foreach (var light in Renderer.Lights)
        {
            print.Add(light.Node.World);
            print.Add(new Vector4(light.Strength, light.Range, light.Angle, light.CastsShadows ? 1 : 0));
            print.Add(light.Color.ToVector());
        }
    }

    /// <summary>Fills a target. Only one that holds light beyond white can glow.</summary>
    public void Draw(IDrawingDriver driver, RenderTarget target)
    {
        Draw(driver, SurfaceCopies.GetFrame(target, driver), 0, 0, target.Width, target.Height);
        if (target.Format == PixelFormat.RgbaHalf && Bloom.Of(Camera) is { } bloom) Glow.Add(target, bloom);
    }

    public void Draw(IDrawingDriver driver, int frame, int x, int y, int width, int height)
    {
        var shadowView = Matrix4x4.Identity;
        var shadowTexture = list.NeedsLight && list.HasShadowCasters ? DrawShadows(driver, out shadowView) : 0;
        driver.UseTarget(frame, x, y, width, height);
        var background = Camera.Background;
        if (Camera.Clears != ClearMode.Nothing)
            driver.Clear(Camera.Clears == ClearMode.Color && !IsOnTop ? new Vector4(background.R * background.A, background.G * background.A, background.B * background.A, background.A) : null, depth: true);

        values.Begin(list.Projection, Camera.Node.Position);
        values.TakeLights(Renderer.Lights, shadowTexture, shadowView);
        InterfaceRenderer.Draw(driver, Camera, values, isBehind: true);
        list.Draw(driver, values);
        InterfaceRenderer.Draw(driver, Camera, values, isBehind: false);
        driver.FinishTarget(frame);
    }

    /// <summary>Looks from the sun at all that throws shadows.</summary>
    private int DrawShadows(IDrawingDriver driver, out Matrix4x4 projection)
    {
        projection = Matrix4x4.Identity;
        var sun = Renderer.Lights.Find(light => light is { CastsShadows: true, Kind: LightKind.Directional });
        if (sun is null) return 0;

        if (shadows?.Driver != driver)
        {
            var frame = driver.MakeDepthTarget(ShadowSize, out var texture);
            shadows = (driver, frame, texture);
        }

        caster ??= new Material("ShadowCaster");
        instancedCaster ??= new Material("ShadowCasterInstanced");
        var turned = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(sun.Node.Rotation));
        var seen = list.CasterBounds.Transformed(turned);
        var (size, center) = (Vector3.Max(seen.Size, new Vector3(1e-3f)), seen.Center);
        // A little room around, so that filtering never reads beyond the edge.
        var scale = new Vector3(1.96f / size.X, 1.96f / size.Y, 1.96f / size.Z);
        projection = turned * Matrix4x4.CreateTranslation(-center) * Matrix4x4.CreateScale(scale);

        driver.UseTarget(shadows.Value.Frame, 0, 0, ShadowSize, ShadowSize);
        driver.Clear(null, depth: true);
        values.Begin(projection, default);
        list.DrawCasters(driver, values, caster, instancedCaster);
        return shadows.Value.Texture;
    }
}
