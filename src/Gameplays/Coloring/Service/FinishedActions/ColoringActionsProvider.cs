/*
 * Hands out the very list it was constructed with, so callers share one instance and see each
 * other's changes.
 */
using Orvane.Pelmora.GameplayContracts.DTOs;
using Orvane.Pelmora.GameplayContracts.Providers;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.FinishedActions;

public sealed class ColoringActionsProvider(List<FinishedArtAction> actions) : IFinishedArtActionsProvider
{
    public List<FinishedArtAction> GetActions() => actions;
}
