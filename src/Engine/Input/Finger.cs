using System.Numerics;

namespace Orvane.Engine;

/// <summary>A finger from its first touch to the frame in which it leaves.</summary>
public sealed class Finger
{
    // A quick mouse tells a hundred places in a slow frame. Steps of half a finger's width are fine enough for any stroke.
    private const float StepInches = 0.08f;

    // Where it turns, more count: whoever fills a field to and fro means its edge.
    private const float TurnInches = 0.01f;

    private const float TapInches = 0.1f;

    private readonly List<Vector2> passed = [];

    public required int Id { get; init; }
    public required Vector2 StartPosition { get; init; }
    public required bool BeganOverInterface { get; init; }
    public required double StartTime { get; init; }
    public TouchKind Kind { get; init; }

    public Vector2 Position { get; internal set; }

    /// <summary>Where it was in the last frame; none in its first.</summary>
    public Vector2? PreviousPosition { get; internal set; }

    /// <summary>Its way between these two, the earliest place first: in a slow frame a finger goes round corners.</summary>
    public IReadOnlyList<Vector2> Passed => passed;

    public bool IsUp { get; internal set; }
    public int TapCount { get; internal set; }

    /// <summary>Whether it has moved too far for a tap, even if it has come back.</summary>
    public bool HasSlipped { get; private set; }

    public Vector2 Delta => PreviousPosition is { } before ? Position - before : Vector2.Zero;
    public Vector2 Swipe => Position - StartPosition;
    public bool IsOverInterface => Input.IsOverInterface(Position);

    internal void Move(Vector2 position)
    {
        passed.Clear();
        var (before, way) = (Position, 0f);
        foreach (var (touch, place) in Input.PassedPlaces)
        {
            if (touch != Id) continue;
            Slip(place);
            KeepTurn(place);
            before = place;
            if (Away(place) >= StepInches * Screen.Dpi) Keep(place);
        }
        Slip(position);
        KeepTurn(position);
        (PreviousPosition, Position) = (Position, position);

        void Slip(Vector2 place) => HasSlipped |= Vector2.Distance(place, StartPosition) > TapInches * Screen.Dpi;

        // A way that is longer than the straight one has turned.
        void KeepTurn(Vector2 next)
        {
            var step = Vector2.Distance(before, next);
            way += step;
            if (Math.Min(way - Away(next), Away(before)) < TurnInches * Screen.Dpi) return;
            Keep(before);
            way = step;
        }

        void Keep(Vector2 place)
        {
            passed.Add(place);
            way = 0;
        }

        float Away(Vector2 place) => Vector2.Distance(place, passed.Count > 0 ? passed[^1] : Position);
    }
}
