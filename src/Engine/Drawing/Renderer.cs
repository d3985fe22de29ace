using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>Draws what the cameras see, and the interface above it. A picture that has not changed is not drawn again.</summary>
public static class Renderer
{
    private const int LongestWaitForPixels = 250;

    private static readonly List<CameraPicture> Pictures = [];
    private static readonly Dictionary<Camera, Fingerprint> TargetPrints = [];
    private static readonly KeptPicture Kept = new();
    private static IDrawingDriver? driver;
    private static long awaitsSince;
    private static bool isForced = true;
    private static bool drawsOnlyChanges;

    /// <summary>A picture has been drawn. Where nobody sees the frames, that is only when one is captured.</summary>
    public static event Action? Drawn;

    /// <summary>Another driver draws from now on, and has nothing that was drawn only once: whoever shows such a picture takes it anew.</summary>
    public static event Action? Renewed;

    /// <summary>
    /// The window goes on showing its last picture, whatever happens behind it. It ends by itself when that picture is lost, as
    /// in a window that changes its size.
    /// </summary>
    public static bool HoldsPicture { get; set; }

    /// <summary>The light that comes from everywhere.</summary>
    public static Color Ambient { get; set; } = new(0.62f, 0.62f, 0.66f);

    /// <summary>What stands beside the picture in a window of other proportions.</summary>
    public static Color Surround { get; set; } = Color.Black;

    /// <summary>Window pixels for one logical pixel.</summary>
    public static float PixelRatio { get; private set; } = 1;

    /// <summary>The last frame that changed the picture in half of its width or more. A hand that moves over a board changes less.</summary>
    public static int LastWideChange { get; private set; }

    public static string DeviceName => driver?.DeviceName ?? "none";
    public static int LargestTexture => driver?.LargestTexture ?? 8192;

    /// <summary>Whether the next picture is drawn only where it differs from the last one.</summary>
    internal static bool DrawsOnlyChanges => drawsOnlyChanges && Kept.HasBegun;

    internal static DrawableList Drawables { get; } = new();
    internal static List<Camera> Cameras { get; } = [];
    internal static List<Light> Lights { get; } = [];
    internal static List<Bloom> Blooms { get; } = [];

    internal static IDrawingDriver Driver => driver ?? throw new InvalidOperationException("Nothing can be drawn yet: the host has not started the drawing.");

    /// <summary>Draws with this driver from now on.</summary>
    /// <param name="onlyChanges">Leave what looks as before: a gain where the processor draws, and none on a graphics card.</param>
    public static void Start(IDrawingDriver newDriver, bool onlyChanges = false)
    {
        (driver, drawsOnlyChanges) = (newDriver, onlyChanges);
        TargetPrints.Clear();
        Kept.Forget();
        HoldsPicture = false;
        isForced = true;
        Guarded.Raise(Renewed);
    }

    public static void Stop()
    {
        driver?.Dispose();
        driver = null;
    }

    /// <summary>Lets the next frame be drawn even if it looks like the last one, as after the window was covered.</summary>
    public static void Refresh() => isForced = true;

    /// <summary>Draws the picture for a window of that many real pixels.</summary>
    /// <returns>Whether there is a new picture to show.</returns>
    public static bool DrawFrame(int width, int height)
    {
        var isNew = DrawFrame(width, height, null);
        Guarded.Raise(Drawn);
        return isNew;
    }

    /// <summary>The player pulls at the window.</summary>
    internal static void NotePull() => Kept.BeginNow();

    /// <summary>Waits for the picture of the last frame, where the processor draws. A graphics card is not held up.</summary>
    /// <returns>The colour at its edge.</returns>
    internal static Color AwaitPicture() => Kept.ReadEdge(Driver) ?? Surround;

    /// <summary>The last step before the window is shown: from here on, some drivers keep to the size that it has now.</summary>
    internal static void FillWindow() => Kept.Show(Driver);

    /// <summary>The whole picture as it would stand in a window of that size.</summary>
    public static Texture Capture(int width, int height)
    {
        var target = new RenderTarget(width, height) { Name = "Capture" };
        DrawFrame(width, height, target);
        if (Drawn is not null)
        {
            // Who has waited for this shows something new now.
            Guarded.Raise(Drawn);
            DrawFrame(width, height, target);
        }

        var texture = target.ToTexture();
        EngineObject.DestroyNow(target);
        isForced = true;
        return texture;
    }

    /// <summary>
    /// Draws the whole picture into a target. Letters stay those of the window, whatever the target's size: to make all of
    /// them anew, and once more for the next frame, would hold that up.
    /// </summary>
    public static void DrawInto(RenderTarget target)
    {
        DrawFrame(target.Width, target.Height, target, PixelRatio);
        target.Version++;
    }

    internal static void Add(Camera camera)
    {
        var place = Cameras.Count;
        while (place > 0 && Cameras[place - 1].Order > camera.Order) place--;
        Cameras.Insert(place, camera);
    }

    /// <summary>Forgets the camera: a whole scene hangs on it.</summary>
    internal static void Remove(Camera camera)
    {
        Cameras.Remove(camera);
        TargetPrints.Remove(camera);
        InterfaceRenderer.Forget(camera);
    }

    /// <summary>Draws one camera at once into its target.</summary>
    internal static void Render(Camera camera)
    {
        var target = camera.Target != null ? camera.Target : throw new InvalidOperationException($"Camera '{camera.Node.Path}' has no target to be drawn into.");
        var picture = CameraPicture.Borrow();
        picture.Collect(camera, Drawables.All);
        picture.Draw(Driver, target);
        CameraPicture.GiveBack(picture);
        target.Version++;
        TargetPrints.Remove(camera);
    }

    internal static void Read(RenderTarget? target, Rect area, Texture into, int x, int y)
    {
        var frame = target == null ? 0 : SurfaceCopies.GetFrame(target, Driver);
        var (width, height) = (Math.Min((int)area.Width, into.Width - x), Math.Min((int)area.Height, into.Height - y));
        var format = into.Format == PixelFormat.RgbaHalf ? PixelFormat.RgbaHalf : PixelFormat.Rgba8;
        var size = Texture.SizeOf(format);
        var pixels = new byte[width * height * size];
        Driver.ReadTarget(frame, (int)area.X, (int)area.Y, width, height, format, pixels);
        if (format == PixelFormat.Rgba8) MadePixels.Straighten(System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Rgba>(pixels.AsSpan()));
        for (var row = 0; row < height; row++)
        {
            var from = pixels.AsSpan(row * width * size, width * size);
            var to = into.Pixels[(((y + row) * into.Width + x) * into.BytesPerPixel)..];
            if (into.Format == format) from.CopyTo(to);
            else
                for (var column = 0; column < width; column++)
                    if (into.Format == PixelFormat.Alpha8) to[column] = from[column * 4 + 3];
                    else from.Slice(column * 4, into.BytesPerPixel).CopyTo(to[(column * into.BytesPerPixel)..]);
        }

        into.Upload();
    }

    internal static void Clear(RenderTarget target, Color color)
    {
        Driver.UseTarget(SurfaceCopies.GetFrame(target, Driver), 0, 0, target.Width, target.Height);
        Driver.Clear(new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A), depth: true);
        target.Version++;
    }

    /// <summary>The logical screen has whole pixels, too: a line of the surround that is only left over is filled.</summary>
    private static int SizeWithin(int available, float wanted) => available - wanted < 2 ? available : (int)MathF.Round(wanted);

    private static bool DrawFrame(int width, int height, RenderTarget? into, float? detail = null)
    {
        DriverHandle.DeleteUnused(Driver);
        DrawTargets();

        var scale = Math.Min(width / (float)Screen.Width, height / (float)Screen.Height);
        PixelRatio = detail ?? scale;
        var (w, h) = (SizeWithin(width, Screen.Width * scale), SizeWithin(height, Screen.Height * scale));
        var (x, y) = ((width - w) / 2, (height - h) / 2);

        Fingerprint print = default;
        print.Add(width * 100_003L + height);
        print.Add(Quality.RenderScale);
        print.Add(Surround.ToVector());
        Kept.Coming.Clear();
        Kept.Coming.Add(new PicturePart(print, Rect.Everywhere));
        foreach (var camera in Cameras)
        {
            if (camera.Target != null || IsStacked(camera)) continue;

            AddPicture(camera, isOnTop: false);
            foreach (var above in camera.Stack)
                if (above != null && above.IsActiveAndEnabled) AddPicture(above, isOnTop: true);
        }

        var isOnStage = Stage.IsNeededFor(Pictures);
        foreach (var picture in Pictures) picture.AddTo(Kept.Coming, isOnStage);
        InterfaceRenderer.Prepare(Kept.Coming);
        var difference = isForced || into is not null ? Rect.Everywhere : Kept.FindDifference();
        if (into is null && difference?.Width >= Screen.Width / 2) LastWideChange = GameTime.FrameCount;
        var isNew = difference is not null;
        if (isNew && into is null)
        {
            if (isForced) HoldsPicture = false;
            else if (HoldsPicture || AwaitsPixels()) isNew = false;
        }

        if (isNew)
        {
            var keeps = into is null && DrawsOnlyChanges;
            var frame = into is not null ? SurfaceCopies.GetFrame(into, Driver) : keeps ? Kept.Begin(Driver, width, height, new Rect(x, y, w, h), difference!.Value) : 0;
            Driver.UseTarget(frame, 0, 0, width, height);
            Driver.Clear(Surround.ToVector(), depth: true);
            Stage.Draw(Driver, Pictures, frame, x, y, w, h, isForced);
            InterfaceRenderer.Draw(Driver, frame, x, y, w, h);
            if (keeps) Driver.Limit(frame, null);
            if (into is null)
            {
                Kept.Remember();
                isForced = false;
            }
        }

        foreach (var picture in Pictures) CameraPicture.GiveBack(picture);
        Pictures.Clear();
        return isNew;
    }

    /// <summary>
    /// While another thread draws a large illustration, the last picture stays on the screen and the game goes on: a popup
    /// comes a moment later, and no frame is held up.
    /// </summary>
    private static bool AwaitsPixels()
    {
        if (!InterfaceRenderer.AwaitsPixels())
        {
            awaitsSince = 0;
            return false;
        }

        var now = Environment.TickCount64;
        if (awaitsSince == 0) awaitsSince = now;
        return now - awaitsSince < LongestWaitForPixels;
    }

    private static void AddPicture(Camera camera, bool isOnTop)
    {
        var picture = CameraPicture.Borrow();
        picture.Collect(camera, Drawables.All, isOnTop);
        Pictures.Add(picture);
    }

    private static bool IsStacked(Camera camera)
    {
        foreach (var other in Cameras)
            if (other.Stack.Count > 0 && other.Stack.Contains(camera)) return true;
        return false;
    }

    /// <summary>Renews the pictures of cameras with a target of their own.</summary>
    private static void DrawTargets()
    {
        foreach (var camera in Cameras)
        {
            if (camera.Target is not { } target || target == null) continue;

            var picture = CameraPicture.Borrow();
            picture.Collect(camera, Drawables.All);
            Fingerprint print = default;
            picture.AddTo(ref print);
            print.Add(target, target.Version);
            if (!TargetPrints.TryGetValue(camera, out var last) || !last.Equals(print))
            {
                picture.Draw(Driver, target);
                target.Version++;
                print = default;
                picture.AddTo(ref print);
                print.Add(target, target.Version);
                TargetPrints[camera] = print;
            }

            CameraPicture.GiveBack(picture);
        }
    }
}
