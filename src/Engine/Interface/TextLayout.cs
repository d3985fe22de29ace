using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Breaks a text into lines and places its glyphs.</summary>
internal sealed class TextLayout
{
    public void Forget() { }
    public Vector2 Measure(Text text, float width) => Vector2.Zero;
    public int CountLines(Text text) => 1;
    public void Build(Text text, Shape shape) { }
}
