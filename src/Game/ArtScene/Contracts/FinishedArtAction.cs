namespace Orvane.ArtScene;

/// <summary>One step of the finish; the next one waits for its end.</summary>
public readonly record struct FinishedArtAction(Func<Task> Action);
