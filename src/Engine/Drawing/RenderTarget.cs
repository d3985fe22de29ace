using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>A surface that cameras and materials draw into.</summary>
public sealed class RenderTarget : Surface
{
    private static readonly List<RenderTarget> Idle = [];

    /// <param name="hasDepth">Without it, later drawn parts of one camera still cover earlier ones rightly: see <see cref="Camera"/>.</param>
    public RenderTarget(int width, int height, bool hasDepth = true, PixelFormat format = PixelFormat.Rgba8, bool mipmaps = false)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A render target cannot measure {width} × {height} pixels.");

        Width = width;
        Height = height;
        Format = format;
        HasDepth = hasDepth;
        HasMipmaps = mipmaps;
    }

    public bool HasDepth { get; }

    /// <summary>The target that <see cref="Texture.ReadTarget"/> reads and <see cref="Material"/> passes draw into; none is the screen.</summary>
    public static RenderTarget? Active { get; set; }

    /// <summary>Lends a target for a short time, until <see cref="GiveBack"/>.</summary>
    public static RenderTarget Borrow(int width, int height, bool hasDepth = false, PixelFormat format = PixelFormat.Rgba8)
    {
        var place = Idle.FindIndex(target => target.Width == width && target.Height == height && target.HasDepth == hasDepth && target.Format == format);
        if (place < 0) return new RenderTarget(width, height, hasDepth, format) { Name = "Borrowed" };

        var found = Idle[place];
        Idle.RemoveAt(place);
        return found;
    }

    public static void GiveBack(RenderTarget target)
    {
        if (target == null || Idle.Contains(target)) return;

        if (ReferenceEquals(Active, target)) Active = null;
        Idle.Add(target);
        // A handful covers all passes of a frame; more would hold graphics memory for nothing.
        if (Idle.Count <= 8) return;

        DestroyNow(Idle[0]);
        Idle.RemoveAt(0);
    }

    public void Clear(Color color) => Renderer.Clear(this, color);

    /// <summary>Copies the picture into a texture of its own that code can read.</summary>
    public Texture ToTexture(PixelFormat format = PixelFormat.Rgba8)
    {
        var texture = new Texture(Width, Height, format) { Name = Name };
        Renderer.Read(this, new Rect(0, 0, Width, Height), texture, 0, 0);
        return texture;
    }

    /// <summary>More samples a pixel make smooth edges.</summary>
    internal int Samples { get; init; } = 1;

    internal DriverHandle? Frame { get; set; }

    /// <summary>The picture of which the smaller copies were made.</summary>
    internal int MipmapsVersion { get; set; } = -1;

    protected override void OnReleased()
    {
        Frame?.Free();
        Frame = null;
        base.OnReleased();
    }
}
