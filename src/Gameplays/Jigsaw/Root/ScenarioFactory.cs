namespace Orvane.Gameplays.Jigsaw;

/// <summary>Makes the steps that several use cases share. The one that reports to analytics exists once, and goes with the factory.</summary>
public sealed class ScenarioFactory(ComponentsImplementers parts, ExternalContractsImplementers contracts) : OrvaneObject
{
    [Inject] private readonly IHapticPlayer _hapticPlayer = null!;
    [AutoDispose] private PremiumShapeAnimation? premiumShapeAnimation;

    public ReturningPieceToScroll CreateReturningPieceToScroll() => new(parts.Scroll, parts.GameAreaInput, parts.AnimatedPieceOnBoard);
    public AllPiecesUsed CreateAllPiecesUsed() => new(parts.Scroll, parts.PuzzleStateReader);
    public PieceFinished CreatePieceFinished() => new(parts, contracts.ProgressChangedNotifier, contracts.RewardMomentNotifier, CreateAllPiecesUsed());
    public AutoplayerStarter CreateAutoplayerStarter() => new(parts.Scheduler, parts.InputBlocker);

    public DockingPieceIntoSlot CreateDockingPieceIntoSlot() =>
        new(parts.AnimatedPieceOnBoard, parts.Scroll, parts.GameAreaInput, CreatePieceFinished(), _hapticPlayer);

    public PremiumShapeAnimation CreatePremiumShapeAnimation() =>
        premiumShapeAnimation ??= new(parts.PremiumShapeProvider, parts.PremiumOutlineProvider, parts.PathAnimator, contracts.JigsawBehavioursProvider);
}
