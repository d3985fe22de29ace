namespace Orvane.Engine.Drawing;

/// <summary>What one pixel holds. Row 0 is the lowest row of the picture.</summary>
public enum PixelFormat { Rgba8, Rgb8, R8, Rg8, Alpha8, RgbaHalf }

/// <summary>How a surface is read between its pixels.</summary>
public enum Filter { Point, Bilinear, Trilinear }

/// <summary>What lies beyond the borders of a surface.</summary>
public enum Wrap { Clamp, Repeat }

/// <summary>Anything that a material can show: a texture, or a target that cameras draw into.</summary>
public abstract class Surface : EngineObject
{
    private Filter filter = Filter.Bilinear;
    private Wrap wrap;

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public PixelFormat Format { get; private protected set; }
    public bool HasMipmaps { get; private protected set; }

    public Filter Filter
    {
        get => filter;
        set
        {
            filter = value;
            SamplingVersion++;
        }
    }

    public Wrap Wrap
    {
        get => wrap;
        set
        {
            wrap = value;
            SamplingVersion++;
        }
    }

    /// <summary>The copy on the graphics card; none before the first use.</summary>
    internal DriverHandle? Handle { get; set; }
    internal int SamplingVersion { get; private set; } = 1;
    internal int AppliedSampling { get; set; }

    /// <summary>Grows when the pixels that a camera would see change.</summary>
    internal int Version { get; set; }

    protected override void OnReleased() => FreeHandle();

    private protected void FreeHandle()
    {
        Handle?.Free();
        Handle = null;
    }
}
