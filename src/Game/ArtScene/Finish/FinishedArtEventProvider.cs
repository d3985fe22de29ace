namespace Orvane.ArtScene;

/// <summary>Finds the change of progress that finishes the art.</summary>
public sealed class FinishedArtEventProvider : OrvaneObject
{
    public FinishedArtEventProvider(IProgressInfoProvider progressInfoProvider) => progressInfoProvider.OnProgressChanged += CreateHandler<float>(_ =>
    {
        if (progressInfoProvider.IsFinished()) OnArtFinished.Invoke();
    });

    public OrvaneEventSource OnArtFinished { get; set; } = new();
}
