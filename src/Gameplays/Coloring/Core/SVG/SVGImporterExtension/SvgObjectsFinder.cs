namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Finds the spots under a finger. It keeps those of a larger area around, so that a stroke does not search the whole
/// picture for each of its points.
/// </summary>
/// <param name="cachedRectSize">The size of that area; above 0.</param>
public sealed class SvgObjectsFinder(ArtEditor artEditor, Vector2 cachedRectSize)
{
    private readonly List<SVGObject> cachedHiddenSpots = [];
    private readonly List<SVGObject> cachedVisibleSpots = [];
    private readonly List<CachedResultEntry> returnedResultFromCache = [];
    private Rect rectWithCachedSpots;
    private bool areSpotsCached;

    /// <summary>Coloured spots first, if they are wanted, then the others.</summary>
    public List<SVGObject> FindSvgObjectsOverlapping(FingerArea fingerArea, bool findInVisibleSpots)
    {
        returnedResultFromCache.Clear();
        var area = fingerArea.Rect;
        if (!areSpotsCached || !rectWithCachedSpots.Inside(area) || rectWithCachedSpots.Width <= area.Width)
        {
            var size = area.Width < cachedRectSize.X ? cachedRectSize : area.Size * 1.1f;
            CacheSpotsIn(new Rect(area.Center - size / 2, size));
        }

        List<SVGObject> found = [];
        if (findInVisibleSpots) ShapeFinderHelper.FindShapesOverlappingArea(cachedVisibleSpots, fingerArea, found, returnedResultFromCache);
        ShapeFinderHelper.FindShapesOverlappingArea(cachedHiddenSpots, fingerArea, found, returnedResultFromCache);
        return found;
    }

    /// <summary>Spots of the last result have been coloured.</summary>
    public void SwitchCacheFromHiddenToVisible(List<SVGObject> coloredSpots)
    {
        returnedResultFromCache.RemoveAll(entry => !coloredSpots.Contains(entry.shape));
        // From the end on, so that the other places stay right.
        returnedResultFromCache.Sort(static (one, other) => other.index.CompareTo(one.index));
        foreach (var entry in returnedResultFromCache)
        {
            entry.list.RemoveAt(entry.index);
            cachedVisibleSpots.Add(entry.shape);
        }

        returnedResultFromCache.Clear();
    }

    public void ResetCache()
    {
        cachedHiddenSpots.Clear();
        cachedVisibleSpots.Clear();
        returnedResultFromCache.Clear();
        areSpotsCached = false;
    }

    private void CacheSpotsIn(Rect area)
    {
        ResetCache();
        var shapes = artEditor.ShapesDocument.CurrentLayers;
        ShapeFinderHelper.FindShapesOverlappingArea(shapes, area, cachedVisibleSpots);
        ShapeFinderHelper.FindHiddenLayersOverlappingArea(shapes, area, cachedHiddenSpots);
        (rectWithCachedSpots, areSpotsCached) = (area, true);
    }
}
