namespace Orvane.Gameplays.Jigsaw;

public enum CommandType { MoveCamera = 0, MoveScroll = 1, PlaceCorrectly = 2, PlaceIncorrectly = 3 }

/// <summary>One of the things that a random run may do with a piece.</summary>
public interface IRandomCommand
{
    /// <summary>Its weight, in percent.</summary>
    int Probability { get; set; }

    CommandType CommandType { get; }

    Timeline GetSortedActions(PieceID piece, IRandomTimestamp timestamps);
}

public sealed class SingleRandomCommand(ICommandProvider commandProvider, int probability, CommandType type) : IRandomCommand
{
    public int Probability { get; set; } = probability;
    public CommandType CommandType => type;

    public Timeline GetSortedActions(PieceID piece, IRandomTimestamp timestamps) =>
        new() { [timestamps.GetRandomlyIncrementedTimestamp()] = commandProvider.GetCommand(piece) };
}

/// <summary>Looks at the slot, finds the piece in the tray, takes it out and drops it.</summary>
public sealed class ComplexRandomCommand(CommandProviders providers, ICommandProvider dropCommandProvider, int probability, CommandType type)
    : IRandomCommand
{
    public int Probability { get; set; } = probability;
    public CommandType CommandType => type;

    public Timeline GetSortedActions(PieceID piece, IRandomTimestamp timestamps)
    {
        var timeline = new Timeline();
        foreach (var provider in (ICommandProvider[])[providers.Camera, providers.Scroll, providers.Extraction, dropCommandProvider])
            timeline.Add(timestamps.GetRandomlyIncrementedTimestamp(), provider.GetCommand(piece));
        return timeline;
    }
}

public readonly record struct Commands(
    IRandomCommand MoveCameraRandomCommand, IRandomCommand MoveScrollRandomCommand, IRandomCommand DropCorrectRandomCommand,
    IRandomCommand DropIncorrectRandomCommand)
{
    public List<IRandomCommand> GetListWithDescendingProbability() =>
    [
        .. new[] { MoveCameraRandomCommand, MoveScrollRandomCommand, DropCorrectRandomCommand, DropIncorrectRandomCommand }
            .OrderByDescending(command => command.Probability),
    ];
}

public sealed class RandomCommandsFactory(CommandProviders providers)
{
    public Commands CreateDefault() => CreateWithProbability(camera: 10, scroll: 15, correct: 70, incorrect: 5);

    public Commands CreateWithRandomValues(IReadOnlyDictionary<RandomValues, int> values) => CreateWithProbability(
        values.GetValueOrDefault(RandomValues.MoveCameraProbability), values.GetValueOrDefault(RandomValues.MoveScrollProbability),
        values.GetValueOrDefault(RandomValues.PlaceCorrectlyProbability), values.GetValueOrDefault(RandomValues.PlaceIncorrectlyProbability));

    public Commands CreateWithProbability(int camera, int scroll, int correct, int incorrect) => new(
        new SingleRandomCommand(providers.Camera, camera, CommandType.MoveCamera),
        new SingleRandomCommand(providers.Scroll, scroll, CommandType.MoveScroll),
        new ComplexRandomCommand(providers, providers.CorrectDrop, correct, CommandType.PlaceCorrectly),
        new ComplexRandomCommand(providers, providers.IncorrectDrop, incorrect, CommandType.PlaceIncorrectly));
}
