using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>The main colours of the picture, for confetti and the like.</summary>
public interface ICommonColorsProvider
{
    List<Color> GetColors();
}
