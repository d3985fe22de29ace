namespace Orvane.Gameplays.Coloring;

/// <summary>Finds, in each region of a picture, the places where a number has room: the roomiest first, and none near another.</summary>
public sealed class PixelGroupsNumbersPositionsDesignator
{
    private const int NUMBERS_MAX_SIZE = 25;
    private const int NUMBERS_MIN_SIZE = 6;
    private const float NUMBERS_DISTANCE_DIAGONAL_RATIO = 0.12f;
    private const int REJECTED_PIXEL_GROUPS_SIZE = 5;

    private readonly CustomPixelImage artTexture;
    private readonly List<ShapePixelsGroup> groups;
    private readonly float distanceBetweenNumbers;

    // The side of the largest square of one colour that has its upper right corner at a pixel: one look in place of 2,500.
    private readonly PixelsGroupsExtractor.MarkingTable largestSquares;

    public PixelGroupsNumbersPositionsDesignator(Texture picture)
    {
        artTexture = new CustomPixelImage(picture);
        groups = PixelsGroupsExtractor.GetAllGroupsInImage(artTexture);
        RemoveTooSmallGroups();
        distanceBetweenNumbers = artTexture.Size.AsVector2().Length() * NUMBERS_DISTANCE_DIAGONAL_RATIO;
        largestSquares = MeasureSquares();
    }

    /// <summary>The places of each region that has any, as shares of the picture from its lower left.</summary>
    /// <param name="debugMode">Takes each region's first pixel, without a search.</param>
    public List<List<Vector2>> Designate(bool debugMode) =>
    [
        .. groups.Select(group => debugMode ? [group.Pixels[0]] : DesignatePixelsGroupNumbersPlaces(group))
            .Where(places => places.Count > 0).Select(NormalizePositions),
    ];

    public List<IntVector2> DesignatePixelsGroupNumbersPlaces(ShapePixelsGroup group)
    {
        List<IntVector2> places = [];
        for (var size = NUMBERS_MAX_SIZE; size > 0; size -= size > 10 ? 3 : 1)
        {
            foreach (var candidate in DesignateNumbersPlacesForSize(group, size, places))
                if (IsPixelEnoughtFarFromOther(candidate, places, distanceBetweenNumbers)) places.Add(candidate);
            if (size < NUMBERS_MIN_SIZE && places.Count > 0) break;
        }

        return places;
    }

    public List<IntVector2> DesignateNumbersPlacesForSize(ShapePixelsGroup group, int size, List<IntVector2> currentNumbersPlaces)
    {
        List<IntVector2> candidates = [];
        foreach (var pixel in group.Pixels)
            if (IsGoodPlaceForNumber(pixel, group.Color, size, currentNumbersPlaces, candidates)) candidates.Add(pixel);
        return candidates;
    }

    /// <summary>The square around the pixel reaches one pixel further down and to the left than up and to the right.</summary>
    public bool IsGoodPlaceForNumber(
        IntVector2 pixel, Color groupColor, int range, List<IntVector2> currentNumbersPlaces, List<IntVector2> newPotentialNumbersPlaces)
    {
        var corner = pixel.Add(range - 1, range - 1);
        return largestSquares.Contains(corner) && largestSquares[corner] >= 2 * range
            && IsPixelEnoughtFarFromOther(pixel, currentNumbersPlaces, distanceBetweenNumbers)
            && IsPixelEnoughtFarFromOther(pixel, newPotentialNumbersPlaces, range * 0.5f)
            && PixelsGroupsExtractor.AreColorsEqual(artTexture.GetColor(corner), groupColor);
    }

    public static bool IsPixelEnoughtFarFromOther(IntVector2 pixel, List<IntVector2> otherPixels, float distance)
    {
        // The latest are the likeliest to be near.
        for (var i = otherPixels.Count - 1; i >= 0; i--)
            if (Vector2.DistanceSquared(pixel.AsVector2(), otherPixels[i].AsVector2()) < distance * distance) return false;
        return true;
    }

    public List<Vector2> NormalizePositions(List<IntVector2> positionsList) =>
        positionsList.ConvertAll(place => place.NormalizedIn(artTexture.Size.AsVector2()));

    private void RemoveTooSmallGroups()
    {
        var sizes = groups.ConvertAll(group => group.Pixels.Count);
        groups.RemoveAll(group => group.Pixels.Count <= REJECTED_PIXEL_GROUPS_SIZE);
        Log.Plain("Removed groups sizes: " + string.Join(",", sizes.Where(size => size <= REJECTED_PIXEL_GROUPS_SIZE)));
        Log.Plain("Smallest performed groups sizes: " + string.Join(",", sizes.Where(size => size > REJECTED_PIXEL_GROUPS_SIZE).Order().Take(10)));
    }

    private PixelsGroupsExtractor.MarkingTable MeasureSquares()
    {
        var sides = new PixelsGroupsExtractor.MarkingTable(artTexture.Width, artTexture.Height);
        for (var y = 0; y < sides.Height; y++)
            for (var x = 0; x < sides.Width; x++)
            {
                var color = artTexture.GetColor(x, y);
                sides[x, y] = 1 + Math.Min(Side(x - 1, y - 1, color), Math.Min(Side(x - 1, y, color), Side(x, y - 1, color)));
            }

        return sides;

        int Side(int x, int y, Color color) => x >= 0 && y >= 0 && PixelsGroupsExtractor.AreColorsEqual(artTexture.GetColor(x, y), color) ? sides[x, y] : 0;
    }
}
