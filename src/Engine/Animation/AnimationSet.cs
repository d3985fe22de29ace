namespace Orvane.Engine;

/// <summary>One property of a node over time.</summary>
public sealed class AnimationTrack
{
    /// <summary>The path of the node below the animator; empty for its own.</summary>
    [Field] public string Path { get; set; } = "";

    /// <summary>alpha, scale, scaleX, scaleY, turn, x, y, width, height or active.</summary>
    [Field] public string Property { get; set; } = "";

    [Field] public Curve Curve { get; set; } = new();
}

/// <summary>Calls a method of a component on the animator's node at a time of the state.</summary>
public sealed class AnimationEvent
{
    [Field] public float Time { get; set; }
    [Field] public string Method { get; set; } = "";
}

/// <summary>What an animator plays at a time.</summary>
public sealed class AnimationState
{
    [Field] public string Name { get; set; } = "";
    [Field] public float Length { get; set; }
    [Field] public bool IsLooped { get; set; }
    [Field] public AnimationTrack[] Tracks { get; set; } = [];
    [Field] public AnimationEvent[] Events { get; set; } = [];

    /// <summary>The switch that starts this state when it changes to <see cref="Value"/>; empty for none.</summary>
    [Field] public string Switch { get; set; } = "";

    [Field] public bool Value { get; set; } = true;

    /// <summary>The state that follows by itself; empty to hold the last picture.</summary>
    [Field] public string Next { get; set; } = "";
}

/// <summary>States by name; the first one plays at the start.</summary>
public sealed class AnimationSet : DataAsset
{
    [Field] public AnimationState[] States { get; set; } = [];

    public AnimationState? Find(string name) => Array.Find(States, state => state.Name == name);
}
