/*
 * Initialize sorts the elements of three SVG documents into an ArtPathsContainer by shape and
 * spot, and it has to run before a refresh or a lookup. HardRefresh then repaints every shape and
 * line from the progress, while SoftRefresh goes through the pending changes alone and clears them
 * at the end. Both work through RefreshShape, RefreshSpot and RefreshBorder, which read the
 * progress anew and set colour and visibility on the elements, before the view and the numbers are
 * refreshed.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Paints the elements of the picture as its progress says: a finished shape is one area without spots, an open one shows
/// the spots that are coloured, and a line goes when all shapes along it are finished.
/// </summary>
public sealed class ArtEditor : OrvaneSceneObject, IShapeColoredInfoProvider
{
    private ArtVisualController _artVisualController = null!;
    private NumbersDrawer _numbersDrawer = null!;
    private ArtMetaData _artMetaData = null!;
    private ArtPathsContainer _artPathsContainer = null!;
    private ArtProgressManager _progressManager = null!;

    public OrvaneEventSource OnProgressChanged { get; set; } = new();

    [LogEventOneTime("Milestones", "PictureColoredOneShape")]
    public OrvaneEventSource OnColoredOneShape { get; set; } = new();

    [LogEventOneTime("Milestones", "PictureColoredOneSpot")]
    public OrvaneEventSource OnPictureColoredOneSpot { get; set; } = new();

    public OrvaneEventSource<int> OnEntireShapeColored { get; set; } = new();

    public SVGDocument ShapesDocument { get; private set; } = null!;
    public SVGDocument SpotsDocument { get; private set; } = null!;

    /// <summary>
    /// Asked of the manager at each use, so a progress object exchanged there is picked up without
    /// another Initialize.
    /// </summary>
    private IngameArtProgress Progress => _progressManager.ArtProgress;

    public void Initialize(
        SVGDocument shapesDocument, SVGDocument bordersDocument, SVGDocument spotsDocument, ArtMetaData artMetaData, ArtProgressManager progressManager,
        ArtVisualController artVisualController, NumbersDrawer numbersDrawer)
    {
        ShapesDocument = shapesDocument;
        SpotsDocument = spotsDocument;
        _artMetaData = artMetaData;
        _progressManager = progressManager;
        (_artVisualController, _numbersDrawer) = (artVisualController, numbersDrawer);
        _artPathsContainer = new ArtPathsContainer(artMetaData.shapesCount, artMetaData.spotsCountInShapes);
        foreach (var shape in GetAllPaths(shapesDocument))
        {
            shape.Paintable.CorrectColor = (byte)artMetaData.GetColorIDForShape(shape.ShapeID);
            _artPathsContainer.InitShapePath(shape.ShapeID, shape);
        }

        foreach (var spot in GetAllPaths(spotsDocument)) _artPathsContainer.InitSpotPath(spot.SpotShapeID, spot.SpotLocalID, spot);
        // A line without a list gets an empty one, stored in the element itself; RefreshBorder
        // keeps such a line visible.
        foreach (var border in GetAllPaths(bordersDocument)) _artPathsContainer.InitBorderPath(border.ConnectedShapes ??= [], border);
    }

    /// <summary>
    /// Null if the document had no element for this shape; an ID outside the picture throws.
    /// </summary>
    public SVGObject? GetShapePath(int shapeID) => _artPathsContainer.Shapes[shapeID].ShapePath;

    public Color GetColor(int colorID) => _artMetaData.GetColor(colorID);

    public void RegisterOnEntireShapeColored(Action<int> action) => OnEntireShapeColored += CreateHandler(action);

    /// <summary>Paints everything; it is seen some frames later.</summary>
    public void HardRefresh()
    {
        for (var shape = 0; shape < _artPathsContainer.Shapes.Length; shape++) RefreshShape(shape);
        foreach (var border in _artPathsContainer.BorderPathsContainers) RefreshBorder(border);
        OnProgressChanged.Invoke();
        _artVisualController.RefreshViewAsynchronous();
        _numbersDrawer.HardRefresh(Progress);
    }

    /// <summary>Paints what has changed; it is seen in this frame.</summary>
    public void SoftRefresh()
    {
        // The numbers drawer needs this list after the loop, so ClearChanges waits until the
        // drawer is done; the list may be the progress's own.
        var changes = Progress.GetChanges();
        foreach (var change in changes)
        {
            if (!change.RefreshEntireShape)
            {
                RefreshSpot(change.ShapeID, change.SpotLocalID);
                OnPictureColoredOneSpot.Invoke();
                continue;
            }

            RefreshShape(change.ShapeID);
            foreach (var border in _artPathsContainer.Shapes[change.ShapeID].ConnectedBorderPaths) RefreshBorder(border);
            OnColoredOneShape.Invoke();
            // Listeners run when the shape and its lines are repainted, but before the view is
            // refreshed.
            OnEntireShapeColored.Invoke(change.ShapeID);
        }

        _artVisualController.RefreshViewSynchronous();
        _numbersDrawer.SoftRefresh(Progress, changes);
        Progress.ClearChanges();
        OnProgressChanged.Invoke();
    }

    private static List<SVGObject> GetAllPaths(SVGDocument document) => document.RootElement.ElementList;

    private void RefreshShape(int shapeID)
    {
        var (shape, progress) = (_artPathsContainer.Shapes[shapeID], Progress.ShapeProgresses[shapeID]);
        if (progress.isEntireShapeInSameColor)
        {
            // A shape without spots has no spot progress to take a colour from, so its correct
            // colour is used.
            shape.SetEntireShapeColor(GetColor(progress.spotProgresses.Length == 0 ? progress.correctColorID : progress.GetEntireShapeColorID()));
            shape.DisableAllSpots();
            return;
        }

        shape.SetEntireShapeColor(GetColor(progress.correctColorID));
        // Uncoloured spots are visited too, so that they get hidden. The progress must not hold
        // more spots than the metadata gave the shape, or the index in RefreshSpot throws.
        for (var spot = 0; spot < progress.spotProgresses.Length; spot++) RefreshSpot(shapeID, spot);
    }

    private void RefreshSpot(int shapeID, int spotLocalID)
    {
        if (_artPathsContainer.Shapes[shapeID].SpotPaths[spotLocalID] is not { } spot) return;

        var progress = Progress.ShapeProgresses[shapeID].spotProgresses[spotLocalID];
        // A null entry means that the spot is not coloured yet; otherwise it shows the colour
        // stored in the progress, not the shape's correct one.
        spot.Paintable.SetVisible(progress is not null);
        if (progress is not null) spot.Paintable.SetColor(GetColor(progress.colorID));
    }

    /// <summary>
    /// One unfinished shape is enough to keep the line: with shapes 3 and 7 it stays while 7 is
    /// open and goes when both are finished. The casts turn a negative ID into a huge number, so
    /// one comparison skips IDs on both sides of the range.
    /// </summary>
    private void RefreshBorder(BorderPathContainer border) => border.SetPathVisible(
        border.ConnectedShapes.Count == 0 || border.ConnectedShapes.Exists(shape => (uint)shape < (uint)Progress.ShapeProgresses.Length && !Progress.IsShapeFinished(shape)));
}
