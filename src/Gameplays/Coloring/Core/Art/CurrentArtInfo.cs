namespace Orvane.Gameplays.Coloring;

/// <summary>Knows the shapes that are not finished yet.</summary>
public interface ICurrentArtShapesInfoProvider
{
    /// <summary>In the order of the picture.</summary>
    List<SVGObject> GetNotColoredShapes();

    int GetNotColoredShapesCount();
}

/// <summary>The open picture, for those who move about in it.</summary>
public sealed record CurrentArtInfo(
    string artName, SVGDocument shapesDocument, SVGDocument spotsDocument, SVGDocument linesDocument, Bounds artBounds, Node artTransform, Vector2 artLocalSize) : ICurrentArtShapesInfoProvider
{
    public List<SVGObject> GetNotColoredShapes() => shapesDocument.RootElement.ElementList.FindAll(static shape => shape.Progress?.isFinished == false);

    public int GetNotColoredShapesCount() => shapesDocument.RootElement.ElementList.Count(static shape => shape.Progress?.isFinished == false);
}
