using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>Yellow, for a gameplay without a picture.</summary>
public sealed class DummyColorsProvider : ICommonColorsProvider
{
    public List<Color> GetColors() => [new Color(1, 0.92156863f, 0.015686275f)];
}
