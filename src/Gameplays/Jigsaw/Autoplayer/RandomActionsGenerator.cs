namespace Orvane.Gameplays.Jigsaw;

/// <summary>Gives each piece any number of moves and wrong drops, and then the right one.</summary>
public sealed class RandomActionsGenerator(
    IReadOnlyList<PieceID> piecesToAutoplay, IRandomCommandTypeBucket bucket, IRandomTimestamp timestamps, Commands commands)
{
    public Timeline CreateActions()
    {
        var byType = commands.GetListWithDescendingProbability().ToDictionary(command => command.CommandType);
        var timeline = new Timeline();
        foreach (var piece in piecesToAutoplay)
        {
            CommandType type;
            do
            {
                type = bucket.GetRandomCommandType();
                foreach (var (time, action) in byType[type].GetSortedActions(piece, timestamps)) timeline.Add(time, action);
            }
            while (type != CommandType.PlaceCorrectly);
        }

        return timeline;
    }
}

public interface IRandomCommandTypeBucket
{
    CommandType GetRandomCommandType();
}

/// <summary>Holds each type as often as its weight says.</summary>
public sealed class RandomCommandTypeBucket : IRandomCommandTypeBucket
{
    private readonly List<CommandType> _probabilityBucket;
    private readonly Chance _random;

    public RandomCommandTypeBucket(Commands commands, int seed)
    {
        _random = new Chance((ulong)seed);
        _probabilityBucket =
            [.. commands.GetListWithDescendingProbability().SelectMany(command => Enumerable.Repeat(command.CommandType, command.Probability))];
        if (_probabilityBucket.Count != 100) Log.Plain("Probabilities do not sum to 100%");
    }

    public CommandType GetRandomCommandType() => _random.Of(_probabilityBucket);
}

public interface IRandomTimestamp
{
    /// <summary>From 0.3 to 0.9 s after the one before.</summary>
    float GetRandomlyIncrementedTimestamp();
}

public sealed class RandomTimestamp(int seed) : IRandomTimestamp
{
    private readonly Chance _random = new((ulong)seed);
    private float _timestamp;

    public float GetRandomlyIncrementedTimestamp() => _timestamp += _random.Range(3, 10) * 0.1f;
}
