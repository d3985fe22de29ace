using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine;

/// <summary>A flat part of a figure in its set-up pose.</summary>
public sealed class SkeletonPart
{
    [Field] public string Name { get; set; } = "";

    /// <summary>The part that it hangs on; empty for none.</summary>
    [Field] public string Parent { get; set; } = "";

    [Field] public Sprite? Sprite { get; set; }
    [Field] public Vector2 Position { get; set; }
    [Field] public Vector2 Size { get; set; }
    [Field] public Vector2 Pivot { get; set; } = new(0.5f);
    [Field] public float Turn { get; set; }
}

/// <summary>One value of one part over time, added to the set-up pose; scales and alpha are multiplied.</summary>
public sealed class SkeletonTrack
{
    [Field] public string Part { get; set; } = "";

    /// <summary>x, y, turn, scale, scaleX, scaleY or alpha.</summary>
    [Field] public string Property { get; set; } = "";

    [Field] public Curve Curve { get; set; } = new();
}

public sealed class SkeletonAnimation
{
    [Field] public string Name { get; set; } = "";
    [Field] public float Length { get; set; }
    [Field] public SkeletonTrack[] Tracks { get; set; } = [];
}

/// <summary>The parts of a figure, in the order of drawing, and what they can do.</summary>
public sealed class SkeletonData : DataAsset
{
    [Field] public SkeletonPart[] Parts { get; set; } = [];
    [Field] public SkeletonAnimation[] Animations { get; set; } = [];

    public SkeletonAnimation? Find(string animation) => Array.Find(Animations, candidate => candidate.Name == animation);
}
