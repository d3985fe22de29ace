using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Each stroke is a moment at which a reward may come.</summary>
public sealed class RewardMomentProvider : OrvaneObject, IRewardMomentProvider
{
    public RewardMomentProvider(ColoringController coloringController) =>
        coloringController.OnColoredSomethingAt += CreateHandler<Vector2>(position => OnRewardMomentOccured.Invoke(position));

    public OrvaneEventSource<Vector2> OnRewardMomentOccured { get; set; } = new();
}
