/*
 * Carries the parts of a built gameplay from IGameplayBuilder.Build to the art scene. The
 * constructor only stores its arguments: it calls none of the parts and subscribes to nothing, so
 * they have to be ready for use when Build hands the object over. The last three may be null, and
 * whoever reads them has to allow for that.
 */
namespace Orvane.ArtScene;

/// <summary>All that the art scene uses of a built gameplay, which stays the owner. One object may fill several places.</summary>
public class GameplayDependencies(
    IClueUsage clueUsage,
    IClueAvailabilityProvider clueAvailabilityProvider,
    IRewardMomentProvider rewardMomentProvider,
    IBackButtonRegistrationRequestsProvider backButtonRegistrationRequestsProvider,
    ICommonColorsProvider commonColorsProvider,
    IFinishedArtActionsProvider finishedArtActionsProvider,
    IProgressInfoProvider progressInfoProvider,
    IProgressSaver progressSaver,
    IProgressSimulator progressSimulator,
    ISafeAreaAdjuster safeAreaAdjuster,
    IInteractableAreaProvider interactableAreaProvider,
    IElementCountInfoProvider? elementCountInfoProvider,
    IAfterFinishedArtPanelProvider? navigationOptionListUseCase,
    IGameplayFinishAnimation? gameplayFinishAnimation) : OrvaneObject
{
    public IClueUsage ClueUsage { get; } = clueUsage;
    public IClueAvailabilityProvider ClueAvailabilityProvider { get; } = clueAvailabilityProvider;
    public IRewardMomentProvider RewardMomentProvider { get; } = rewardMomentProvider;
    public IBackButtonRegistrationRequestsProvider BackButtonRegistrationRequestsProvider { get; } = backButtonRegistrationRequestsProvider;
    /// <summary>
    /// ArtFinishFlow asks for the colours in its constructor, so they must be obtainable by then
    /// and not only at the finish.
    /// </summary>
    public ICommonColorsProvider CommonColorsProvider { get; } = commonColorsProvider;
    public IFinishedArtActionsProvider FinishedArtActionsProvider { get; } = finishedArtActionsProvider;
    /// <summary>
    /// Saved progress has to be loaded before the hand-over: ArtFinishFlow checks IsFinished while
    /// it is constructed and records a finish that the item itself does not show yet.
    /// </summary>
    public IProgressInfoProvider ProgressInfoProvider { get; } = progressInfoProvider;
    public IProgressSaver ProgressSaver { get; } = progressSaver;
    public IProgressSimulator ProgressSimulator { get; } = progressSimulator;
    public ISafeAreaAdjuster SafeAreaAdjuster { get; } = safeAreaAdjuster;
    public IInteractableAreaProvider InteractableAreaProvider { get; } = interactableAreaProvider;
    public IElementCountInfoProvider? ElementCountInfoProvider { get; } = elementCountInfoProvider;
    /// <summary>
    /// Filled from navigationOptionListUseCase. When null, ArtFinishFlow takes a completed task in
    /// its place and so concludes that the player was not asked.
    /// </summary>
    public IAfterFinishedArtPanelProvider? AfterFinishedArtPanelProvider { get; } = navigationOptionListUseCase;
    /// <summary>
    /// When null, an art that was already finished on opening does not get its options offered
    /// again.
    /// </summary>
    public IGameplayFinishAnimation? GameplayFinishAnimation { get; } = gameplayFinishAnimation;
}
