namespace Orvane.Gameplays.Coloring;

/// <summary>Tells what was coloured.</summary>
public interface IShapeColoredInfoProvider
{
    OrvaneEventSource OnColoredOneShape { get; set; }
    OrvaneEventSource OnPictureColoredOneSpot { get; set; }

    /// <summary>With the shape.</summary>
    OrvaneEventSource<int> OnEntireShapeColored { get; set; }
}
