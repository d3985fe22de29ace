namespace Orvane.ArtScene.Coins;

/// <summary>The coins that one video after another brings, and where the player stands among them.</summary>
public sealed class Stages
{
    private static readonly int[] UsualStages = [10, 10, 10, 30];

    private readonly IReadOnlyList<int> _stages;

    /// <param name="storedStage">May come from a longer list than today's.</param>
    /// <param name="stages">As configured.</param>
    public Stages(int storedStage, IReadOnlyList<int> stages)
    {
        _stages = stages.Count > 0 ? stages : UsualStages;
        CurrentStage = Math.Max(storedStage, 0) % _stages.Count;
    }

    public int CurrentStage { get; }

    public int GetSuitableCoinsRewardForCurrentStage() => _stages[CurrentStage];
    public int GetSuitableCoinsRewardForStage(int stage) => _stages[stage];
    public int GetStagesCount() => _stages.Count;
}
