using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>Keeps apart what lies about at random: shapes that nearly touch leave splinters between them, too small to be coloured.</summary>
internal sealed class Places
{
    private const float Gap = 17;

    private readonly List<SKRect> taken = [];

    /// <summary>Nothing more comes here.</summary>
    public void Take(float left, float top, float right, float bottom) => taken.Add(new SKRect(left, top, right, bottom));

    /// <summary>False, and nothing taken, when something else is there or close by.</summary>
    public bool TryTake(float x, float y, float halfWidth, float halfHeight)
    {
        var place = new SKRect(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight);
        if (taken.Exists(SKRect.Inflate(place, Gap, Gap).IntersectsWith)) return false;

        taken.Add(place);
        return true;
    }
}
