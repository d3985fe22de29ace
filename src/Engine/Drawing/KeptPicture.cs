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

    /// <summary>Brings it to the window, as large as fits there. In a window of another shape its outermost pixels go on to the edges.</summary>
    /// <returns>Whether there is one.</returns>
    public bool Show(IDrawingDriver driver, int width, int height)
    {
        if (picture == null) return false;

        driver.Limit(0, null);
        var (frame, w, h) = (SurfaceCopies.GetFrame(picture, driver), picture.Width, picture.Height);
        var scale = Math.Min(width / (float)w, height / (float)h);
        var (across, up) = ((int)MathF.Round(w * scale), (int)MathF.Round(h * scale));
        var (x, y) = ((width - across) / 2, (height - up) / 2);
        driver.ShowTarget(frame, (0, 0, w, h), (x, y, across, up));
        if (across < width)
        {
            driver.ShowTarget(frame, (0, 0, 1, h), (0, y, x, up));
            driver.ShowTarget(frame, (w - 1, 0, 1, h), (x + across, y, width - x - across, up));
        }

        if (up < height)
        {
            driver.ShowTarget(frame, (0, 0, w, 1), (x, 0, across, y));
            driver.ShowTarget(frame, (0, h - 1, w, 1), (x, y + up, across, height - y - up));
        }

        return true;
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
