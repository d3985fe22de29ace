using Orvane.Services;

namespace Orvane.ArtScene;

/// <summary>Offers what to do with the finished picture; without an option list there is nothing to wait for.</summary>
public sealed class AfterFinishedArtPanelProvider(INavigationOptionListUseCase? navigationOptionListUseCase) : OrvaneObject, IAfterFinishedArtPanelProvider
{
    public Task ShowOptionList(bool hideNextButton) => Async.WaitFor(navigationOptionListUseCase?.ShowOptionList(hideNextButton) ?? Task.CompletedTask);
}
