/*
 * Keeps a list of unfinished shapes of the chosen colour. Choosing a colour rebuilds it, colouring
 * a shape takes that one out, and FocusNextShape passes the one nearest to the screen's middle to
 * ShapeFocus.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Leads the player to the nearest shape that still waits for the chosen colour.</summary>
public sealed class CurrentColorEmptyShapesFinder(CurrentArtInfo currentArtInfo, ViewCamera camera, ShapeFocus shapeFocus) : OrvaneObject
{
    private List<SVGObject> shapes = [];

    /// <summary>
    /// Shapes without progress are left out too, as ShapeFocus needs it.
    /// </summary>
    public void OnNewColorSelect(int colorID) => shapes = currentArtInfo.shapesDocument.RootElement.ElementList.FindAll(
        shape => shape.Paintable.CorrectColor == colorID && shape.Progress?.isFinished == false);

    public void OnShapeColored(int shapeID) => shapes.RemoveAll(shape => shape.ShapeID == shapeID);

    public void FocusNextShape()
    {
        if (shapes.Count == 0) return;

        var middle = camera.ScreenToWorld(new Vector3(Screen.Width / 2, Screen.Height / 2, 0));
        shapeFocus.FocusShape(shapes.MinBy(shape => Vector2.DistanceSquared(shape.Rect.Center, new Vector2(middle.X, -middle.Y)))!);
    }
}
