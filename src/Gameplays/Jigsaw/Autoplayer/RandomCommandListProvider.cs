namespace Orvane.Gameplays.Jigsaw;

/// <summary>One seed gives one timeline. It is asked once: a second one would go on where the first has ended.</summary>
public sealed class RandomCommandListProvider : ICommandListProvider
{
    private readonly RandomActionsGenerator _randomActionsGenerator;

    public RandomCommandListProvider(IReadOnlyList<PieceID> pieces, CommandProviders providers, IReadOnlyDictionary<RandomValues, int> values)
    {
        var (commands, seed) = (new RandomCommandsFactory(providers).CreateWithRandomValues(values), values.GetValueOrDefault(RandomValues.RandomSeed));
        _randomActionsGenerator = new RandomActionsGenerator(pieces, new RandomCommandTypeBucket(commands, seed), new RandomTimestamp(seed), commands);
    }

    public Timeline GetActionsTimeline() => _randomActionsGenerator.CreateActions();
}

public sealed class RandomCommandListProviderFactory(ComponentsImplementers components, PieceExtractedFromScrollToBoard extraction)
{
    private const int HeaviestWeight = 10_000;

    /// <summary>A run that could never end is refused, and has no commands.</summary>
    public ICommandListProvider CreateWithProbability(IReadOnlyDictionary<RandomValues, int> values)
    {
        if (values.Any(value => value.Key <= RandomValues.PlaceIncorrectlyProbability && value.Value is < 0 or > HeaviestWeight)
            || values.GetValueOrDefault(RandomValues.PlaceCorrectlyProbability) == 0
            || values.GetValueOrDefault(RandomValues.PercentagePiecesToPlay) is < 0 or > 100)
        {
            Log.Warning("No random run: weights go from 0 to 10000, that of placing correctly is above 0, and the share of pieces goes from 0 to 100.");
            return new DisabledCommandListProvider();
        }

        return new RandomCommandListProvider(GetPiecesToAutoplay(values), CommandProviders.ByPiece(components, extraction), values);
    }

    private List<PieceID> GetPiecesToAutoplay(IReadOnlyDictionary<RandomValues, int> values)
    {
        List<PieceID> left = [.. components.AllPieceIDsProvider.GetPieceIDs().Except(components.PuzzleStateReader.GetAllFinishedPieces())];
        var count = left.Count * values.GetValueOrDefault(RandomValues.PercentagePiecesToPlay) / 100;
        return left.Take(count).Randomize(values.GetValueOrDefault(RandomValues.RandomSeed));
    }
}
