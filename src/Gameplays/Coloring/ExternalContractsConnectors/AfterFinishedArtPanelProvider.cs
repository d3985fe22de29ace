using Orvane.Framework;

namespace Orvane.Gameplays.Coloring;

/// <summary>Offers what to do with the finished picture.</summary>
public sealed class AfterFinishedArtPanelProvider(INavigationOptionListUseCase navigationOptionListUseCase) : OrvaneObject, IAfterFinishedArtPanelProvider
{
    public Task ShowOptionList(bool hideNextButton) => Async.WaitFor(navigationOptionListUseCase.ShowOptionList(hideNextButton));
}
