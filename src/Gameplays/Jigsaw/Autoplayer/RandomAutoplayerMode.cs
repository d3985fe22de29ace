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

public enum CommandType { MoveCamera = 0, MoveScroll = 1, PlaceCorrectly = 2, PlaceIncorrectly = 3 }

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
        values.Where(value => Enum.TryParse<RandomValues>(value.Key, out _)).ToDictionary(value => Enum.Parse<RandomValues>(value.Key), value =>
            value.Value));
}

public sealed class PlayRandomAutoplayerMode(AutoplayerCommands commands, OpenSlots openSlots, AutoplayerStarter starter)
{
    public void Execute(Dictionary<RandomValues, int> values) =>
        starter.Execute(new RandomCommandListProvider(commands, [.. openSlots.Get().Keys], values).GetActionsTimeline());
}

/// <summary>Gives each piece any number of moves and wrong drops, and then the right one. One seed gives one timeline.</summary>
public sealed class RandomCommandListProvider(AutoplayerCommands commands, IReadOnlyList<PieceID> unfinished, Dictionary<RandomValues, int> values)
    : ICommandListProvider
{
    public Timeline GetActionsTimeline()
    {
        var weights = Enum.GetValues<CommandType>().ToDictionary(type => type, type => values.GetValueOrDefault((RandomValues)type));
        var (share, seed) = (values.GetValueOrDefault(RandomValues.PercentagePiecesToPlay), (ulong)values.GetValueOrDefault(RandomValues.RandomSeed));
        if (weights.Values.Any(weight => weight is < 0 or > 10_000) || weights[CommandType.PlaceCorrectly] == 0 || share is < 0 or > 100)
        {
            Log.Warning("No random run: weights go from 0 to 10000, that of placing correctly is above 0, and the share of pieces goes from 0 to 100.");
            return [];
        }

        if (weights.Values.Sum() != 100) Log.Plain("Probabilities do not sum to 100%");
        List<CommandType> bucket =
            [.. weights.OrderByDescending(weight => weight.Value).SelectMany(weight => Enumerable.Repeat(weight.Key, weight.Value))];
        var (order, kinds, pauses) = (new Chance(seed), new Chance(seed), new Chance(seed));
        var (timeline, time) = (new Timeline(), 0f);
        foreach (var piece in unfinished.Take(unfinished.Count * share / 100).OrderBy(_ => order.Next()))
        {
            CommandType type;
            do
            {
                type = kinds.Of(bucket);
                foreach (var command in CommandsOf(type, piece)) timeline.Add(time += pauses.Range(3, 10) * 0.1f, command);
            }
            while (type != CommandType.PlaceCorrectly);
        }

        return timeline;
    }

    private Action[] CommandsOf(CommandType type, PieceID piece) => type switch
    {
        CommandType.MoveCamera => [commands.MoveCamera(piece)],
        CommandType.MoveScroll => [commands.MoveScroll(piece)],
        _ =>
        [
            commands.MoveCamera(piece), commands.MoveScroll(piece), commands.Extract(piece),
            type == CommandType.PlaceCorrectly ? commands.PlaceCorrectly(piece) : commands.PlaceIncorrectly(piece),
        ],
    };
}
