using System.Numerics;

namespace Orvane.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public enum TouchKind { Finger = 0, Stylus = 2 }

/// <summary>One contact with the screen, as it is in this frame. The mouse with its button held is touch 0.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 PreviousPosition, TouchPhase Phase, TouchKind Kind)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
