namespace Orvane.Gameplays.Coloring;

/// <summary>The rims of the sheet's sprite, as shares of it.</summary>
public sealed class BorderUVs
{
    [Field] public float left;
    [Field] public float right;
    [Field] public float top;
    [Field] public float bottom;
}
