namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Turns a touch into colour. A stroke keeps to the shapes on which it began: it goes over to another one of the same colour
/// only while it still touches one of those.
/// </summary>
public sealed class ColoringController : OrvaneSceneObject
{
    private const float SMALL_FINGER_SIZE = 0.01f;
    private const float NORMAL_FINGER_SIZE = 1;
    private const float CacheFingerSize = 30;
    private const float NearFingerSize = 4;
    private const float WideFingerSize = 9;

    /// <summary>In brushes. Of smaller ones a quick stroke would leave some out if it did not colour all that it touches.</summary>
    private const float LargeSpot = 3.5f;

    [Field] private ViewCamera camera = null!;
    [Field] private ArtProgressManager progressManager = null!;
    [Field] private ArtMetaData artMetadata = null!;

    private readonly FoldingRect rectToRender = new();
    private FingerAreaProvider? fingerAreaProvider;
    private SvgObjectsFinder svgObjectsFinder = null!;
    private Node artTransfrom = null!;
    private ArtVisualController artVisualController = null!;
    private ArtTextureRenderer artTextureRenderer = null!;
    private ArtEditor artEditor = null!;
    private ArtChangesListener artChangesListener = null!;
    private RenderingViewController renderingViewController = null!;
    private SelectedColorController colorController = null!;
    private ColorButtonsController colorButtonsController = null!;
    private Vector2 artSize;
    private HashSet<int>? focusedShapes;
    private SVGObject? lastShapeUnderFinger;
    private SVGObject? spotToSelectColorFrom;

    /// <summary>With the shape from which a colour was taken.</summary>
    public OrvaneEventSource<int> OnNewShapeSelect { get; set; } = new();

    public OrvaneEventSource<int> OnShapeColoring { get; set; } = new();

    /// <summary>With the place on the screen.</summary>
    public OrvaneEventSource<Vector2> OnColoredSomethingAt { get; set; } = new();

    [LogEventOneTime("Milestones", "PictureChangedColor")]
    public OrvaneEventSource OnPictureChangedColor { get; set; } = new();

    public int LastColoredShapeId { get; private set; }
    public Vector2 ScreenPosition { get; private set; }

    public bool IsColoringAvailable => artVisualController.CanDraw && Enabled;

    public void Initialize(
        InputController inputController, Node artTransform, ArtVisualController artVisualController, ArtTextureRenderer artTextureRenderer, ArtEditor artEditor,
        ArtChangesListener artChangesListener, RenderingViewController renderingViewController, Vector2 artSize, SelectedColorController colorController,
        ColorButtonsController colorButtonsController)
    {
        artTransfrom = artTransform;
        this.artVisualController = artVisualController;
        this.artTextureRenderer = artTextureRenderer;
        this.artEditor = artEditor;
        (this.artChangesListener, this.renderingViewController, this.artSize) = (artChangesListener, renderingViewController, artSize);
        (this.colorController, this.colorButtonsController) = (colorController, colorButtonsController);
        inputController.OnClick += CreateHandler<Vector3, bool, bool, BasePenData?>(ColorAtPosition);
        inputController.AfterColoring += CreateHandler(AfterColoring);
        fingerAreaProvider = new FingerAreaProvider(camera);
        svgObjectsFinder = new SvgObjectsFinder(artEditor, fingerAreaProvider.GetFingerAreaAround(Vector3.Zero, artTransfrom, CacheFingerSize, null, fake: true).Rect.Size);
    }

    /// <param name="isStrokeStart">A new stroke may colour any shape of the chosen colour.</param>
    /// <param name="focusOnly">Only note which shapes the stroke may colour.</param>
    public void ColorAtPosition(Vector3 screenPosition, bool isStrokeStart, bool focusOnly, BasePenData? penData)
    {
        var area = GetArea(screenPosition, NORMAL_FINGER_SIZE, penData);
        var candidates = svgObjectsFinder.FindSvgObjectsOverlapping(area, findInVisibleSpots: true);
        if (Input.IsMouse && penData is null) KeepPointedAt(candidates, area.Circle);
        if (candidates.Count == 0) return;

        var spots = ChoooseShapesToColor(candidates, isStrokeStart);
        if (focusOnly) return;

        if (spots.Count > 0)
        {
            LastColoredShapeId = spots[0].SpotShapeID;
            OnShapeColoring.Invoke(LastColoredShapeId);
        }

        svgObjectsFinder.SwitchCacheFromHiddenToVisible(spots);
        ScreenPosition = new Vector2(screenPosition.X, screenPosition.Y);
        OnColoredSomethingAt.Invoke(ScreenPosition);
        ProcessShapes(spots);
    }

    public bool IsColorCorrect(int colorID) => colorID == colorController.currentColor;

    /// <summary>Whether a stroke that begins here is meant to colour.</summary>
    public bool IsColorCorrect(Vector3 screenPosition) =>
        fingerAreaProvider is null
        || (IsCorrectColor(GetArea(screenPosition, NearFingerSize), includeColoredSpots: true) && IsCorrectColor(GetArea(screenPosition, WideFingerSize), includeColoredSpots: false));

    /// <summary>The colour that the place is to get; −1 beside the picture.</summary>
    public int GetColorUnderFinger(Vector3 screenPosition)
    {
        var area = GetArea(screenPosition, SMALL_FINGER_SIZE);
        lastShapeUnderFinger = GetNearest(svgObjectsFinder.FindSvgObjectsOverlapping(area, findInVisibleSpots: true), area);
        return GetColor(lastShapeUnderFinger);
    }

    /// <summary>The colour that a tap here chooses; −1 when there is nothing left to colour.</summary>
    public int GetColorToSelect(Vector3 screenPosition)
    {
        var area = GetArea(screenPosition, SMALL_FINGER_SIZE);
        spotToSelectColorFrom = GetNearest(svgObjectsFinder.FindSvgObjectsOverlapping(area, findInVisibleSpots: false), area);
        if (spotToSelectColorFrom is not null) return GetColor(spotToSelectColorFrom);

        area = GetArea(screenPosition, NORMAL_FINGER_SIZE);
        var open = svgObjectsFinder.FindSvgObjectsOverlapping(area, findInVisibleSpots: true);
        open.RemoveAll(static spot => spot.ParentShape?.Progress?.isFinished == true);
        spotToSelectColorFrom = GetNearest(open, area);
        return GetColor(spotToSelectColorFrom);
    }

    public void SelectColor(int colorID)
    {
        if (IsColorCorrect(colorID)) return;

        OnPictureChangedColor.Invoke();
        if (spotToSelectColorFrom is { } spot) OnNewShapeSelect.Invoke(spot.SpotShapeID);
        colorButtonsController.SelectNewColor(colorID, fromPalette: false, onInit: false);
    }

    public void FocusColor(int colorID)
    {
        colorButtonsController.FocusColor(colorID);
        if (!IsColorCorrect(colorID) && spotToSelectColorFrom is { } spot) OnNewShapeSelect.Invoke(spot.SpotShapeID);
    }

    /// <summary>Shows what has changed.</summary>
    /// <param name="spots">The spots that were coloured; without them the whole picture counts as touched.</param>
    public void AfterProcessingShapes(List<ProgressChange> changes, List<SVGObject> spots)
    {
        if (changes.Count == 0) return;

        var rects = ColoringControllerHelper.GetRects(changes, spots, artEditor);
        AddRectToRender(rects.backgroundTextureRect);
        renderingViewController.AddRect(rects.rectToRender);
        artEditor.SpotsDocument.LayersToActivate = [.. spots.Where(static spot => spot.HiddenLayer is not null).Select(static spot => spot.HiddenLayer!)];
        artChangesListener.OnChangesApplied(changes);
        // The refresh takes the changes away.
        var isShapeCompleted = changes.Exists(static change => change.RefreshEntireShape);
        if (isShapeCompleted)
        {
            svgObjectsFinder.ResetCache();
            artEditor.SpotsDocument.LayersToActivate = [];
        }

        artEditor.SoftRefresh();
        if (isShapeCompleted) AfterColoring();
    }

    /// <summary>Brings the picture that is seen from afar up to date.</summary>
    public void AfterColoring()
    {
        if (rectToRender.IsEmpty) return;

        var rect = rectToRender.Rect;
        artTextureRenderer.Refresh(new Rect(
            Share(rect.XMin, artSize.X), Share(artSize.Y - rect.YMax, artSize.Y), Share(rect.Width, artSize.X), Share(rect.Height, artSize.Y)));
        rectToRender.Reset();

        static float Share(float part, float whole) => whole == 0 ? 0 : Math.Clamp(part / whole, 0, 1);
    }

    private void AddRectToRender(Rect rect) => rectToRender.CombineWith(rect);

    /// <summary>
    /// A fingertip colours whatever it touches, and hides where that ends. Under a mouse's pointer a large spot that is only
    /// touched would be coloured beside it, so there the pointer means the one that it is on.
    /// </summary>
    private static void KeepPointedAt(List<SVGObject> spots, Circle brush)
    {
        var (pointedAt, distance) = ((SVGObject?)null, float.PositiveInfinity);
        foreach (var spot in spots)
            if (spot.Radius > LargeSpot * brush.Radius && Vector2.Distance(spot.Rect.Center, brush.Center) is var found && found < distance)
                (pointedAt, distance) = (spot, found);
        if (pointedAt is null) return;

        // Nearer to its middle than its sides are, the pointer is on no spot that is cut by the shape's edge.
        var isInside = distance < pointedAt.Radius * MathF.Sqrt(3) / 2;
        spots.RemoveAll(spot => spot != pointedAt && (isInside || spot.Radius > 0));
    }

    private List<SVGObject> ChoooseShapesToColor(List<SVGObject> candidates, bool isStrokeStart)
    {
        List<SVGObject> chosen = [];
        List<SVGObject> others = [];
        var isNew = isStrokeStart || focusedShapes is null;
        if (isNew) focusedShapes = [];
        var focused = focusedShapes!;
        foreach (var spot in candidates)
        {
            if (!IsColorCorrect(GetColor(spot))) continue;

            if (isNew || focused.Contains(spot.SpotShapeID)) chosen.Add(spot);
            else others.Add(spot);
        }

        if (isNew || focused.Count == 0 || chosen.Count > 0)
        {
            foreach (var spot in isNew ? chosen : others) focused.Add(spot.SpotShapeID);
            chosen.AddRange(others);
        }

        chosen.RemoveAll(static spot => spot.Paintable.visibility == SVGVisibility.Visible || spot.ParentShape?.Progress?.isFinished == true);
        var most = GetTheMostNumerousShapeToColor(chosen);
        chosen.RemoveAll(spot => spot.ParentShape != most);
        return chosen;
    }

    private static SVGObject? GetTheMostNumerousShapeToColor(List<SVGObject> spots)
    {
        var (most, count) = ((SVGObject?)null, 0);
        foreach (var shape in spots.Select(static spot => spot.ParentShape).Distinct())
            if (spots.Count(spot => spot.ParentShape == shape) is var found && found > count) (most, count) = (shape, found);
        return most;
    }

    private void ProcessShapes(List<SVGObject> spots)
    {
        List<ColoringInputData> inputs = new(spots.Count);
        foreach (var spot in spots)
        {
            if (spot.PathType == PathType.Spot) inputs.Add(new ColoringInputData(spot.SpotShapeID, spot.SpotLocalID, colorController.currentColor));
            else OVL.Error("Not spot");
        }

        var changes = progressManager.OnInput(inputs, persist: true);
        artChangesListener.OnArtColoring();
        AfterProcessingShapes(changes, spots);
    }

    private bool IsCorrectColor(FingerArea area, bool includeColoredSpots)
    {
        foreach (var spot in svgObjectsFinder.FindSvgObjectsOverlapping(area, includeColoredSpots))
            if (IsColorCorrect(GetColor(spot)) && spot.ParentShape?.Progress?.isFinished != true) return true;
        return false;
    }

    private FingerArea GetArea(Vector3 screenPosition, float scale, BasePenData? penData = null) =>
        fingerAreaProvider!.GetFingerAreaAround(screenPosition, artTransfrom, scale, penData, fake: false);

    private int GetColor(SVGObject? spot) => spot is null ? -1 : artMetadata.GetColorIDForShape(spot.SpotShapeID);

    /// <summary>Of the shape that the finger is on, or else of those that it touches: round spots reach over the edges of theirs.</summary>
    private static SVGObject? GetNearest(List<SVGObject> spots, FingerArea area)
    {
        var shapes = spots.Select(static spot => spot.ParentShape).OfType<SVGObject>().Distinct().ToList();
        var meant = shapes.FindAll(shape => Outline2D.Contains(shape.Area, area.Circle.Center));
        if (meant.Count == 0) meant = shapes.FindAll(shape => Touches(area.Circle, shape.Area));

        var (nearest, distance) = ((SVGObject?)null, float.PositiveInfinity);
        foreach (var spot in spots)
            if (meant.Contains(spot.ParentShape!) && Vector2.DistanceSquared(spot.Rect.Center, area.Rect.Center) is var found && found < distance) (nearest, distance) = (spot, found);
        return nearest;
    }

    private static bool Touches(Circle finger, List<Vector2[]> area)
    {
        foreach (var outline in area)
            for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
                if (Outline2D.DistanceTo(finger.Center, outline[last], outline[i]) < finger.Radius) return true;
        return false;
    }
}
