namespace Orvane.Gameplays.Coloring;

/// <summary>Marks the colours that are done.</summary>
public sealed class PaletteCompleteMarkerController : OrvaneSceneObject
{
    private IngameArtProgress artProgress = null!;
    private ColorButtonsController colorButtonsController = null!;

    public void Initialize(IngameArtProgress artProgress, ColorButtonsController colorButtonsController)
    {
        (this.artProgress, this.colorButtonsController) = (artProgress, colorButtonsController);
        SetupColorsState();
    }

    public void OnEntireShapeColored(int shapeID)
    {
        var color = artProgress.ShapeProgresses[shapeID].correctColorID;
        if (IsColorComplete(color)) colorButtonsController.SetColorAsCompleted(color);
    }

    private void SetupColorsState()
    {
        foreach (var (color, isComplete) in GetAllColorsCompleteState())
            if (isComplete) colorButtonsController.SetColorAsCompleted(color);
    }

    private Dictionary<int, bool> GetAllColorsCompleteState() =>
        artProgress.ShapeProgresses.GroupBy(static shape => shape.correctColorID).ToDictionary(static shapes => shapes.Key, static shapes => shapes.All(static shape => shape.isFinished));

    private bool IsColorComplete(int colorID) => Array.TrueForAll(artProgress.ShapeProgresses, shape => shape.isFinished || shape.correctColorID != colorID);
}
