using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Draws whole numbers from the minimum up to, but without, the maximum.</summary>
public struct RandomInt(int min, int max)
{
    [Field] public int min = min;
    [Field] public int max = max;

    public readonly int Value => Chance.Shared.Range(min, max);
}

/// <summary>Draws numbers between the two, both included.</summary>
public struct RandomFloat(float min, float max)
{
    [Field] public float min = min;
    [Field] public float max = max;

    public readonly float Value => Chance.Shared.Range(min, max);
}
