/*
 * Loads the shapes, spots and lines of a picture side by side, then links them on the calling
 * thread. Shapes are checked to stand at the index they name, and spots are tied to their shape.
 * With all links made, the spots are placed in a common honeycomb and then look for neighbours.
 * The callback comes last, and an exception on the way prevents it.
 */
using System.Runtime.ExceptionServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>Reads the three documents of a picture and ties spots to their shapes.</summary>
public sealed class SVGsInitializer : OrvaneSceneObject
{
    public void Init(SVGImageShapesRenderer shapesRenderer, SVGImageSpotsRenderer spotsRenderer, SVGImageLinesRenderer linesRenderer, Action onInitializationEndCallback)
    {
        // Asked for on all threads.
        _ = CachedResourceDatabase<SpotsVisualSettingsDB>.Get();
        try
        {
            Parallel.Invoke(spotsRenderer.Read, linesRenderer.Read, shapesRenderer.Read);
        }
        catch (AggregateException exception)
        {
            // Throws the first failure itself with its stack trace, so callers meet a
            // FormatException rather than its wrapper.
            ExceptionDispatchInfo.Throw(exception.InnerExceptions[0]);
        }

        spotsRenderer.Init();
        linesRenderer.Init();
        shapesRenderer.Init();

        var shapes = shapesRenderer.SVGDocument.RootElement.ElementList;
        // Before the check, as ShapeID must match the place among the paths alone.
        shapes.RemoveAll(static element => element is not SVGPathElement);
        for (var i = 0; i < shapes.Count; i++)
            if (shapes[i].ShapeID != i) throw new FormatException($"Shape {i} of the picture calls itself {shapes[i].ShapeID}.");

        var spots = spotsRenderer.SVGDocument.RootElement.ElementList;
        for (var i = 0; i < spots.Count; i++)
        {
            var shapeID = spots[i].SpotShapeID;
            // As uint a negative ID becomes huge, -1 being 4294967295, so one comparison rules out
            // both ends.
            if ((uint)shapeID >= (uint)shapes.Count)
            {
                OVL.Debug($"spot id : {i}");
                OVL.Debug($"shape id : {shapeID}");
                throw new FormatException($"Spot {i} of the picture belongs to shape {shapeID}, which it lacks.");
            }

            shapes[shapeID].AddSpot(spots[i]);
            spots[i].SetParentShape(shapes[shapeID]);
        }

        var honeycomb = Honeycomb.Through([.. spots.OfType<SVGPolygonElement>().Select(static spot => spot.Honeycomb).OfType<Honeycomb>()]);
        foreach (var spot in spots) spot.PlaceIn(honeycomb);
        foreach (var spot in spots) spot.FindNeighbours();
        // The index is kept per thread and holds on to its shape, so it must be dropped on the
        // thread that used it.
        SpotsNearby.Forget();
        onInitializationEndCallback();
    }
}
