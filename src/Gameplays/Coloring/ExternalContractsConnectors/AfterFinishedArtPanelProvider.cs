using Orvane.Framework.NavigationOptionAfterArtFinished.UseCase;
using Orvane.Pelmora.GameplayContracts.Providers;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.ExternalContractsConnectors;

/// <summary>Offers what to do with the finished picture.</summary>
public sealed class AfterFinishedArtPanelProvider(INavigationOptionListUseCase navigationOptionListUseCase) : OrvaneObject, IAfterFinishedArtPanelProvider
{
    public Task ShowOptionList(bool hideNextButton) => Async.WaitFor(navigationOptionListUseCase.ShowOptionList(hideNextButton));
}
