namespace Orvane.ArtScene;

/// <summary>How far the open art is, from 0 to 1.</summary>
public interface IProgressInfoProvider
{
    OrvaneEventSource<float> OnProgressChanged { get; set; }
    OrvaneEventSource OnArtFinish { get; set; }

    /// <summary>Right before <see cref="OnArtFinish"/>.</summary>
    OrvaneEventSource OnBeforeArtFinished { get; set; }

    float GetProgress();
    bool IsFinished();
    bool IsStarted();
}
