using Orvane.Pelmora.GameplayContracts.Providers;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.ExternalContractsConnectors;

public sealed class CommonColorsProvider(List<Color> colors) : ICommonColorsProvider
{
    public List<Color> GetColors() => colors;
}
