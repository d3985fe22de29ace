using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

public sealed class CommonColorsProvider(List<Color> colors) : ICommonColorsProvider
{
    public List<Color> GetColors() => colors;
}
