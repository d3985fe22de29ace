namespace Orvane.Gameplays.Coloring;

/// <summary>Tells what was coloured.</summary>
public interface IShapeColoredInfoProvider
{
    OrvaneEventSource OnColoredOneShape { get; set; }
    OrvaneEventSource OnPictureColoredOneSpot { get; set; }

    /// <summary>With the shape.</summary>
    OrvaneEventSource<int> OnEntireShapeColored { get; set; }
}

/// <summary>Knows the shapes that are not finished yet.</summary>
public interface ICurrentArtShapesInfoProvider
{
    /// <summary>In the order of the picture.</summary>
    List<SVGObject> GetNotColoredShapes();

    int GetNotColoredShapesCount();
}
