namespace Orvane.Gameplays.Coloring;

/// <summary>A coloured spot; one that was never coloured has none.</summary>
public sealed record SpotProgress(int colorID);

/// <summary>How far one shape is coloured. It only ever takes its own colour.</summary>
public sealed class ShapeProgress(int correctColorID, int spotsCount)
{
    private bool? wasEntireShapeInSameColor;
    private int? lastEntireShapeColorID;

    public int correctColorID { get; } = correctColorID;
    public SpotProgress?[] spotProgresses { get; } = new SpotProgress?[spotsCount];
    public bool isEntireShapeInSameColor { get; private set; } = spotsCount == 0;
    public bool isFinished { get; private set; } = spotsCount == 0;

    public bool IsCorrectColor(int color) => color == correctColorID;

    public bool IsChangeNeeded(int spot, int color) => (uint)spot < (uint)spotProgresses.Length && spotProgresses[spot]?.colorID != color;

    public void SetColor(int spot, int color)
    {
        if ((uint)spot >= (uint)spotProgresses.Length)
        {
            OVL.Error("ArtProgress. SetColor. Incorrect shapeID");
            return;
        }

        if (IsCorrectColor(color)) spotProgresses[spot] ??= new SpotProgress(color);
    }

    /// <summary>Notes how it is before a change.</summary>
    public void PreCacheData()
    {
        wasEntireShapeInSameColor = isEntireShapeInSameColor;
        lastEntireShapeColorID = isEntireShapeInSameColor && spotProgresses.Length > 0 ? GetEntireShapeColorID() : null;
    }

    /// <summary>Works out how it is now.</summary>
    /// <returns>Whether the change has completed the shape.</returns>
    public bool RefreshCashedData()
    {
        if (spotProgresses.Length == 0) return false;

        var first = spotProgresses[0]?.colorID;
        isEntireShapeInSameColor = first is not null && Array.TrueForAll(spotProgresses, spot => spot?.colorID == first);
        isFinished = isEntireShapeInSameColor && IsCorrectColor(first!.Value);
        return isEntireShapeInSameColor != wasEntireShapeInSameColor || (isEntireShapeInSameColor && lastEntireShapeColorID != first);
    }

    public int GetEntireShapeColorID()
    {
        if (spotProgresses.Length > 0) return spotProgresses[0]?.colorID ?? 0;

        OVL.Error("ShapeProgress. GetEntireShapeColorID. NoSpotsForShapeToGetColor");
        return 0;
    }

    public List<int> GetNotColoredSpots()
    {
        List<int> spots = [];
        for (var i = 0; i < spotProgresses.Length; i++)
            if (spotProgresses[i] is null) spots.Add(i);
        return spots;
    }

    public float GetColoredPercentage() =>
        spotProgresses.Length == 0 ? 1 : (spotProgresses.Length - GetNotColoredSpots().Count) / (float)spotProgresses.Length;
}
