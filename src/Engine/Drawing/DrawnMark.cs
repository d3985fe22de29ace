using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>A spot that is drawn once, and tells whether the graphics card still has what was drawn.</summary>
internal sealed class DrawnMark
{
    private readonly RenderTarget spot = new(1, 1) { Name = "Mark" };
    private readonly uint drawn;
    private long lastSecond;

    public DrawnMark()
    {
        spot.Clear(new Rgba(51, 102, 153));
        drawn = Read();
    }

    /// <summary>Looks once a second, for that waits for the card. By the calendar, which goes on while the computer sleeps.</summary>
    public bool IsGone
    {
        get
        {
            var second = DateTime.UtcNow.Ticks / TimeSpan.TicksPerSecond;
            if (second == lastSecond) return false;

            lastSecond = second;
            return Read() != drawn;
        }
    }

    private uint Read()
    {
        Span<uint> pixel = [0];
        Renderer.Driver.ReadTarget(SurfaceCopies.GetFrame(spot, Renderer.Driver), 0, 0, 1, 1, PixelFormat.Rgba8, MemoryMarshal.AsBytes(pixel));
        return pixel[0];
    }
}
