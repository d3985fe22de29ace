/*
 * Offers one extra navigation option, or an empty list when sending is switched off or the opened
 * art has no link. The link provider is given time to load its codes before it is asked, and
 * choosing the option runs a share use case with the link found then.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>Adds the button that sends the pattern to the bar below a finished picture.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class CrossStitchNavigationOptionsProvider : OrvaneObject, IExtraNavigationOptionsProvider
{
    private const string SendPatternOptionId = "send_pattern";
    private const string SendPatternLocalizationKey = "Common/share_pattern";
    private const string SendPatternIconKey = "Icons/send_pattern";

    [Inject] private readonly PatternShareConfig _patternShareConfig;
    [Inject] private readonly IGameplaySceneDependencies _gameplaySceneDependencies = null!;
    [Inject] private readonly IPatternShareLinkProvider _linkProvider = null!;

    public async Task<IReadOnlyList<INavigationOption>> GetOptions()
    {
        if (!_patternShareConfig.SendPatternEnabled) return [];
        await Async.WaitFor(_linkProvider.EnsureLoaded());
        // The codes are keyed by folder name, so an art ID of 12 is looked up as "art_12".
        return _linkProvider.TryGetShareLink("art_" + _gameplaySceneDependencies.OpenedArtID, out var link)
            ? [new NavigationOption(SendPatternOptionId, SendPatternLocalizationKey, SendPatternIconKey, () => Share(link))]
            : [];
    }

    private async Task Share(string link)
    {
        // Awaiting inside the method keeps the use case alive until the share has ended; returning
        // the task directly would dispose it too early.
        using var sharing = CreateUseCase<ISharePatternUseCase>();
        await sharing.Share(link);
    }
}
