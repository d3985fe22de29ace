namespace Orvane.Gameplays.Jigsaw;

/// <summary>What a random run is told: four weights, a share of the pieces left in percent, and a seed. What is missing counts as 0.</summary>
public enum RandomValues
{
    MoveCameraProbability = 0,
    MoveScrollProbability = 1,
    PlaceCorrectlyProbability = 2,
    PlaceIncorrectlyProbability = 3,
    PercentagePiecesToPlay = 4,
    RandomSeed = 5,
}

public interface IRandomAutoplayerModeController
{
    /// <param name="values">By the names of <see cref="RandomValues"/>; other keys are passed over.</param>
    void PlayRandom(IReadOnlyDictionary<string, int> values);
}

public interface IRandomAutoplayerMode : IRandomAutoplayerModeController
{
    OrvaneEventSource<Dictionary<RandomValues, int>> OnPlayRandom { get; set; }
}

public sealed class RandomAutoplayerMode : IRandomAutoplayerMode
{
    public OrvaneEventSource<Dictionary<RandomValues, int>> OnPlayRandom { get; set; } = new();

    public void PlayRandom(IReadOnlyDictionary<string, int> values) => OnPlayRandom.Invoke(
        values.Where(value => Enum.TryParse<RandomValues>(value.Key, out _))
            .ToDictionary(value => Enum.Parse<RandomValues>(value.Key), value => value.Value));
}

public static class RandomAutoplayerModeFactory
{
    public static IRandomAutoplayerMode Create() => new RandomAutoplayerMode();
}
