using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Draws the graphic of its node once more around itself, in one colour.</summary>
public sealed class Outline : Behaviour
{
    [Field] public Color Color { get; set; } = Color.Black;

    /// <summary>How far it reaches beyond the graphic.</summary>
    [Field] public Vector2 Distance { get; set; } = new(2);
}
