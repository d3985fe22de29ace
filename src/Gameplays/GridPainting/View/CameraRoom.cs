namespace Orvane.Gameplays.GridPainting;

/// <summary>Where the camera may be, and from where it sees what.</summary>
/// <param name="PaintingSize">Around the middle of the world.</param>
/// <param name="Heights">The lowest and the highest.</param>
/// <param name="Overview">From where the whole picture is seen.</param>
/// <param name="Tilt">How far ahead of the camera it looks, as a share of its height.</param>
internal sealed record CameraRoom(Vector3 PaintingSize, Vector2 Heights, Vector3 Overview, float Tilt)
{
    private const float _scaleFactor = 1.2f;

    // So little lower, the whole picture is still seen.
    private const float NearlyHighest = 0.9f;

    // From here up the screen is wider than the picture.
    private const float LowestWithAll = 0.75f;

    // Of the way from the middle of the screen to its edge; bars lie over a part of that.
    private const float LargestMargin = 0.25f;

    /// <summary>The picture and its surroundings.</summary>
    private Vector3 ActiveWorldArea => PaintingSize * _scaleFactor;

    /// <summary>Whether it is lower than where the whole picture is seen.</summary>
    public bool IsNear(Vector3 eye) => eye.Y < Heights.Y * NearlyHighest;

    public bool HasHeightOf(Vector3 eye) => eye.Y >= Heights.X && eye.Y <= Heights.Y;

    /// <summary>The nearest place from which the same point is seen.</summary>
    public Vector3 WithinHeights(Vector3 eye)
    {
        var height = Math.Clamp(eye.Y, Heights.X, Heights.Y);
        return new Vector3(eye.X, height, eye.Z + (eye.Y - height) * Tilt);
    }

    /// <summary>The last place within the heights on the way from one that is to one that is not.</summary>
    public Vector3 OnWay(Vector3 from, Vector3 to)
    {
        from = WithinHeights(from);
        var height = Math.Clamp(to.Y, Heights.X, Heights.Y);
        return Vector3.Lerp(from, to, (height - from.Y) / (to.Y - from.Y)) with { Y = height };
    }

    /// <summary>From where the picture is seen in the middle. The further down, the more it alone counts, and not the chart beside it.</summary>
    public Vector3 AboveMiddle(float height)
    {
        var share = Math.Max(0, (height / Heights.Y - LowestWithAll) / (1 - LowestWithAll));
        return new Vector3(Overview.X * share, height, Overview.Z + (Overview.Y - height) * Tilt);
    }

    /// <summary>
    /// The nearest one from which the desk does not take the picture's room, and above its middle once all of it is seen.
    /// A wheel that turns in a corner leads far beside it.
    /// </summary>
    /// <param name="eye">From there.</param>
    /// <param name="halfView">What is seen of the table from a height of 1, from the middle of the screen to its edges.</param>
    public Vector3 AbovePicture(Vector3 eye, Vector3 halfView)
    {
        var centered = AboveMiddle(eye.Y);
        if (eye.Y >= Heights.Y * LowestWithAll) return centered;

        var (seen, middle) = (GetCameraPointingPosition(eye), GetCameraPointingPosition(centered));
        var room = Vector3.Max(Vector3.Zero, PaintingSize / 2 - (1 - LargestMargin) * eye.Y * halfView);
        return eye + Vector3.Clamp(seen, middle - room, middle + room) - seen;
    }

    /// <summary>The nearest one from which a screen that sees more shows more of the picture, and little more of the desk. Both views as above.</summary>
    public Vector3 ForWiderView(Vector3 eye, Vector3 before, Vector3 now) =>
        eye + AbovePicture(eye, Vector3.Max(before, now)) - AbovePicture(eye, before);

    /// <summary>What it looks at, from 0 to 1 across the picture and its surroundings.</summary>
    public Vector2 GetNormalizedPointing(Vector3 eye) =>
        new(eye.X / ActiveWorldArea.X + 0.5f, GetCameraPointingPosition(eye).Z / ActiveWorldArea.Z + 0.5f);

    public float GetWorldPositionX(float share) => (share - 0.5f) * ActiveWorldArea.X;

    public float GetWorldPositionZ(float share, float height) => (share - 0.5f) * ActiveWorldArea.Z - height * Tilt;

    private Vector3 GetCameraPointingPosition(Vector3 eye) => new(eye.X, 0, eye.Z + eye.Y * Tilt);
}
