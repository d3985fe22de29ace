using Orvane.ArtScene;

namespace Orvane.BusinessLogic;

/// <summary>Turns the progress of the open art into whole points of experience.</summary>
public class InGameExpCalculator(IExpDataProvider provider, IExpContainer[] containers) : IGameExpCalculator
{
    private float lastProgress;

    private int Reward => provider.GetBaseArtExpReward(withMultiplier: true);

    /// <returns>All that the art has brought so far.</returns>
    public int UpdateExpForProgress(float progress)
    {
        var step = Math.Clamp(progress - lastProgress, 0, 1);
        if (step > 0)
            foreach (var container in containers) container.AddExp(step, provider);
        lastProgress = progress;
        return GetFinalExp();
    }

    public int GetFinalExp() => (int)MathF.Floor(containers.Sum(container => container.GetCurrentExp()) + lastProgress * Reward);

    /// <summary>What the rest of the art will bring.</summary>
    public int GetExperienceLeft()
    {
        var modifier = containers.Aggregate(1f, (product, container) => product * container.GetCurrentModifier());
        return (int)MathF.Floor(Reward * modifier * Math.Clamp(1 - lastProgress, 0, 1));
    }
}

public interface IExpAddingHelper
{
    bool ShouldAddExp(int expDifference);
    int GetExpDifference(int oldExpGainedForArt, int gainedExp);
}

/// <inheritdoc cref="IExpAddingHelper"/>
public class ExpAddingHelper : IExpAddingHelper
{
    public bool ShouldAddExp(int expDifference) => expDifference > 0;

    public int GetExpDifference(int oldExpGainedForArt, int gainedExp) => gainedExp - oldExpGainedForArt;
}

/// <summary>Hands the experience of the open art to its saver, a whole point at a time.</summary>
public class ExpManager(InGameExpCalculator calculator, IExpAddingHelper addingHelper, int expGainedForArt, ICurrentGameplayExpSaver expSaver) : OrvaneObject
{
    [Inject] private readonly ExpInGameplayManagerConfig _config;
    private int expGainedForArt = expGainedForArt;

    public void RefreshExp(float normalizedProgress)
    {
        if (!_config.IsExpEnable) return;

        var oldExp = expGainedForArt;
        expGainedForArt = calculator.UpdateExpForProgress(normalizedProgress);
        expSaver.AddExp(addingHelper.GetExpDifference(oldExp, expGainedForArt));
    }

    /// <summary>Mind the name: true when the progress brings <em>no</em> new point, so that the caller can leave early.</summary>
    public bool ShouldExpBeAddedForProgress(float normalizedProgress) =>
        _config.IsExpEnable
        && !addingHelper.ShouldAddExp(addingHelper.GetExpDifference(expGainedForArt, calculator.UpdateExpForProgress(normalizedProgress)));
}
