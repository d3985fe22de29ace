using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

public static class RectExtensions
{
    /// <summary>Larger by the amounts on each side.</summary>
    public static Rect Resized(this Rect rect, float xToAdd, float yToAdd)
    {
        var margin = new Vector2(xToAdd, yToAdd);
        return new Rect(rect.Min - margin, rect.Size + 2 * margin);
    }

    /// <summary>Whether the other one lies within this one, edges included.</summary>
    public static bool Inside(this Rect thisRect, Rect rect) =>
        thisRect.XMin <= rect.XMin && thisRect.XMax >= rect.XMax && thisRect.YMin <= rect.YMin && thisRect.YMax >= rect.YMax;

    /// <summary>The smallest rectangle around both.</summary>
    public static Rect MergedWith(this Rect first, Rect toMerge) =>
        Rect.FromCorners(Vector2.Min(first.Min, toMerge.Min), Vector2.Max(first.Max, toMerge.Max));

    public static Vector2 RandomPositionInside(this Rect rect) =>
        rect.Min + rect.Size * new Vector2(Chance.Shared.Unit(), Chance.Shared.Unit());
}
