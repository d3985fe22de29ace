/*
 * Describes a placed stitch and derives its irregularities from its cell by hashing. Nothing
 * random is stored: the same cell gives the same numbers in each session, so the single stitches
 * and the flat map agree.
 */
namespace Orvane.Gameplays.CrossStitch;

public readonly record struct PlacedStitch(Cell GridCell, Color ThreadColor, Color ThreadShadowColor, Vector3 WorldPosition)
{
    /// <summary>The stitch's own number from 0 to 1, the same in every form in which it is drawn.</summary>
    public float Seed => CellVariationHash.Get(GridCell).Rotation01;

    /// <summary>From -1 to 1, always the same for this cell and salt.</summary>
    public float Scatter(float salt) => StitchHash.SignedHash(GridCell.X * 1000 + GridCell.Y + salt);
}

public static class StitchHash
{
    /// <summary>
    /// Keeps the fraction of a large multiple of the sine. The remainder takes the sign of the
    /// sine, hence Abs; the result is from 0 to just below 1.
    /// </summary>
    public static float Hash(float n) => Math.Abs(MathF.Sin(n) * 43758.547f % 1);

    public static float SignedHash(float n) => Hash(n) * 2 - 1;
}

public static class CellVariationHash
{
    private const int HASH_PRIME_X = 73856093;
    private const int HASH_PRIME_Y = 19349663;
    private const int ROTATION_BYTE_MASK = 255;
    private const int VARIATION_HASH_SHIFT = 8;
    private const int POSITIVE_INT_MASK = int.MaxValue;
    private const int VARIATION_BUCKET_COUNT = 9;
    private const int VARIATION_MIN_BYTE = 28;
    private const float BYTE_MAX = 255;

    public static (float Rotation01, float Variation01) Get(Cell cell) => Get(cell.X, cell.Y);

    public static (float Rotation01, float Variation01) Get(int x, int y)
    {
        var hash = x * HASH_PRIME_X ^ y * HASH_PRIME_Y;
        // The mask removes the sign, as a negative remainder would give a bucket below 0. Cell (1,
        // 0) has the low byte 93, so rotation 0.365, and bucket 5, so variation 169 / 255 = 0.663.
        var bucket = (hash >> VARIATION_HASH_SHIFT & POSITIVE_INT_MASK) % VARIATION_BUCKET_COUNT;
        var variation = VARIATION_MIN_BYTE + (int)(bucket * (BYTE_MAX - VARIATION_MIN_BYTE) / (VARIATION_BUCKET_COUNT - 1));
        return ((hash & ROTATION_BYTE_MASK) / BYTE_MAX, variation / BYTE_MAX);
    }
}
