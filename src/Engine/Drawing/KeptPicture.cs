using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>One thing of a picture: a checksum of its looks, and the part of the logical screen that it can touch.</summary>
internal readonly record struct PicturePart(Fingerprint Look, Rect Box);

/// <summary>
/// The window's last picture, and what it was made of. Where the processor draws, only the rectangle that differs is drawn anew. A
/// graphics card draws the whole in less time than it would take to copy the picture to the window.
/// </summary>
internal sealed class KeptPicture
{
    // Edges are softened, and letters moved to whole pixels.
    private const int Rim = 2;

    /// <summary>So many pictures go straight to the window: the first copy costs some drivers 0.1 s, which nobody has at the start.</summary>
    public const int UncopiedAtStart = 100;

    private List<PicturePart> shown = [];
    private List<PicturePart> coming = [];
    private RenderTarget? picture;
    private int drawn;

    public bool HasBegun => drawn >= UncopiedAtStart;

    /// <summary>A window that is pulled at needs the copies at once.</summary>
    public void BeginNow() => drawn = Math.Max(drawn, UncopiedAtStart);

    /// <summary>What makes up the next picture, in the order of drawing.</summary>
    public List<PicturePart> Coming => coming;

    /// <summary>The part of the logical screen where the next picture differs from the last one; none when both are the same.</summary>
    public Rect? FindDifference()
    {
        var (first, end, endBefore) = (0, coming.Count, shown.Count);
        while (first < end && first < endBefore && coming[first] == shown[first]) first++;
        while (end > first && endBefore > first && coming[end - 1] == shown[endBefore - 1]) (end, endBefore) = (end - 1, endBefore - 1);
        if (first == end && first == endBefore) return null;

        // As many things as before are the same ones, of which some have changed.
        var isSameList = end == endBefore;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = first; i < end; i++)
            if (!isSameList || coming[i] != shown[i]) Include(coming[i].Box);
        for (var i = first; i < endBefore; i++)
            if (!isSameList || coming[i] != shown[i]) Include(shown[i].Box);
        return Rect.FromCorners(min, max);

        void Include(Rect box) => (min, max) = (Vector2.Min(min, box.Min), Vector2.Max(max, box.Max));
    }

    /// <summary>The frame to draw the next picture into, where only the part that differs will change.</summary>
    /// <param name="place">Where the logical screen lies in it.</param>
    public int Begin(IDrawingDriver driver, int width, int height, Rect place, Rect difference)
    {
        if (picture == null || picture.Width != width || picture.Height != height)
        {
            EngineObject.DestroyNow(picture);
            picture = new RenderTarget(width, height) { Name = "Kept picture", Filter = Filter.Point };
            difference = Rect.Everywhere;
        }

        var frame = SurfaceCopies.GetFrame(picture, driver);
        var scale = place.Size / Screen.Size;
        var (min, max) = (place.Min + difference.Min * scale, place.Min + difference.Max * scale);
        var (left, bottom) = (Math.Clamp((int)MathF.Floor(min.X) - Rim, 0, width), Math.Clamp((int)MathF.Floor(min.Y) - Rim, 0, height));
        var (right, top) = (Math.Clamp((int)MathF.Ceiling(max.X) + Rim, left, width), Math.Clamp((int)MathF.Ceiling(max.Y) + Rim, bottom, height));
        driver.Limit(frame, (left, bottom, right - left, top - bottom));
        return frame;
    }

    /// <summary>What its right edge looks like from afar. None where there is no picture, as what was drawn went straight to the window.</summary>
    public Color? ReadEdge(IDrawingDriver driver)
    {
        if (picture == null) return null;

        Span<byte> edge = stackalloc byte[4 * picture.Height];
        driver.ReadTarget(SurfaceCopies.GetFrame(picture, driver), picture.Width - 1, 0, 1, picture.Height, PixelFormat.Rgba8, edge);
        var (red, green, blue) = (0, 0, 0);
        for (var i = 0; i < edge.Length; i += 4) (red, green, blue) = (red + edge[i], green + edge[i + 1], blue + edge[i + 2]);
        return new Rgba((byte)(red / picture.Height), (byte)(green / picture.Height), (byte)(blue / picture.Height));
    }

    /// <summary>Brings it to the window, if there is one.</summary>
    public void Show(IDrawingDriver driver)
    {
        if (picture != null) driver.ShowTarget(SurfaceCopies.GetFrame(picture, driver));
    }

    /// <summary>The next picture has been drawn, and is the last one from now on.</summary>
    public void Remember()
    {
        (shown, coming) = (coming, shown);
        drawn++;
    }

    /// <summary>Another window begins with an empty desk.</summary>
    public void Forget()
    {
        EngineObject.DestroyNow(picture);
        (picture, drawn) = (null, 0);
    }
}
