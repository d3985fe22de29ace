using System.Numerics;

namespace Orvane.Toolkit;

/// <summary>A finger in one frame, in logical pixels from the lower left.</summary>
/// <param name="LastPosition">Where it was a frame ago; none in its first.</param>
public readonly record struct ScreenFingerInfo(Vector2 CurrentPosition, Vector2? LastPosition);

/// <summary>The centre of all fingers.</summary>
public readonly record struct TouchInfo(Vector2 Position);

/// <summary>The movement of one frame.</summary>
public readonly record struct DragInfo
{
    /// <exception cref="ArgumentException">There is no movement.</exception>
    public DragInfo(Vector2 start, Vector2 end)
    {
        if (start.Approximately(end))
            throw new ArgumentException("Drag info start and end points offset should be greater than standard Approximately function precision!");

        (Start, End) = (start, end);
    }

    public Vector2 Start { get; }
    public Vector2 End { get; }
    public Vector2 Offset => End - Start;
    public bool IsValid => !float.IsNaN(Offset.X) && !float.IsNaN(Offset.Y);
}

/// <summary>Two or more fingers.</summary>
public readonly struct PinchInfo : IEquatable<PinchInfo>
{
    /// <exception cref="SanityException">These are fewer than two.</exception>
    public PinchInfo(IReadOnlyList<ScreenFingerInfo>? fingers)
    {
        if (fingers is not { Count: >= 2 }) throw new SanityException();

        Fingers = fingers;
    }

    /// <summary>The provider's own list: whoever needs them in a later frame copies them.</summary>
    public IReadOnlyList<ScreenFingerInfo> Fingers { get; }

    public bool Equals(PinchInfo other) => GetHashCode() == other.GetHashCode();

    public override bool Equals(object? other) => other is PinchInfo pinch && Equals(pinch);

    public override int GetHashCode()
    {
        if (Fingers is null) return 0;

        var hash = 19;
        foreach (var finger in Fingers) hash = unchecked(hash * 31 + finger.GetHashCode());
        return hash;
    }
}
