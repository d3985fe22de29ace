namespace Orvane.ArtScene;

/// <summary>How many pieces, spots or cells are left to do.</summary>
public interface IElementCountInfoProvider
{
    OrvaneEventSource OnChanged { get; set; }

    int ElementsToFinishedCount();
}
