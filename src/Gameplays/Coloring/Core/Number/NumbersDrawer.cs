namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Puts the numbers on the picture. They keep their size on the screen, and come when their shape has room for them: a small
/// one does only when the player is near.
/// </summary>
public sealed class NumbersDrawer : OrvaneSceneObject
{
    private const float DistanceBeforePicture = 4;
    private static readonly Vector3 OutOfView = new(9999, 9999, 0);

    [Field] private NumberVisual template = null!;
    [Field] private List<ColorButtonsController> colorButtonsControllers = [];
    [Field] private float numbersScale = 1;

    private readonly Vector3 meshPosition = Vector3.Zero;
    private Vector2 meshSize;
    private List<NumberVisual>[] spawnedNumbers = [];
    private NumberButtonsSizeAdjuster sizeAdjuster = null!;
    private bool initialized;

    public void Initialize(
        ArtColorsPalette palette, ArtMetaData artMetaData, IngameArtProgress artProgress, List<SVGObject> shapes, Vector2 artSize,
        NumberButtonsSizeAdjuster numberButtonsSizeAdjuster, SelectedColorController selectedColorController)
    {
        sizeAdjuster = numberButtonsSizeAdjuster;
        sizeAdjuster.NumbersScale = numbersScale;
        meshSize = new Vector2(artSize.X, -artSize.Y);
        spawnedNumbers = new List<NumberVisual>[artMetaData.shapesCount];
        for (var shape = 0; shape < spawnedNumbers.Length; shape++)
        {
            spawnedNumbers[shape] = [];
            if (artProgress.IsShapeFinished(shape) || shape >= artMetaData.numbersPositionsInShapes.Count) continue;

            var info = palette.GetColorInfo(artMetaData.GetColorIDForShape(shape));
            foreach (var position in artMetaData.numbersPositionsInShapes[shape].numbers)
            {
                var room = shape < shapes.Count ? GetRoom(shapes[shape], position * artSize) : 0;
                spawnedNumbers[shape].Add(SpawnNumber(shape, info, room, position, selectedColorController));
            }
        }

        initialized = true;
        Fit();
    }

    public void HardRefresh(IngameArtProgress artProgress)
    {
        if (!initialized) return;

        for (var shape = 0; shape < spawnedNumbers.Length; shape++) RefreshNumbersForShape(artProgress, shape);
    }

    public void SoftRefresh(IngameArtProgress artProgress, List<ProgressChange> changes)
    {
        if (!initialized) return;

        foreach (var change in changes)
            if (change.RefreshEntireShape) RefreshNumbersForShape(artProgress, change.ShapeID);
    }

    public void OnSelectedColorChanged(int colorID)
    {
        foreach (var numbers in spawnedNumbers)
            foreach (var number in numbers) number.RefreshColor(colorID);
    }

    public void DeactivateMeshes() => Node.LocalPosition = OutOfView;

    public void ActivateMeshes() => Node.LocalPosition = Vector3.Zero;

    public void ClearNumbers()
    {
        foreach (var numbers in spawnedNumbers)
        {
            foreach (var number in numbers) DestroyNow(number.Node);
            numbers.Clear();
        }
    }

    /// <summary>Gives the numbers the size for the zoom as it is.</summary>
    public void Fit()
    {
        var radius = sizeAdjuster.CurrentRadius;
        foreach (var numbers in spawnedNumbers)
            foreach (var number in numbers) number.Fit(radius);
    }

    private void RefreshNumbersForShape(IngameArtProgress artProgress, int shape)
    {
        foreach (var number in spawnedNumbers[shape]) number.SetVisible(!artProgress.IsShapeFinished(shape));
    }

    private NumberVisual SpawnNumber(int shape, ArtColorsPalette.Info color, float room, Vector2 position, SelectedColorController selectedColorController)
    {
        var number = template.Node.Copy(Node).Get<NumberVisual>()!;
        number.Node.LocalPosition = GetWorldPositionFromNormalized(position.X, position.Y);
        number.Node.SetActive(true);
        number.Initialize(shape, color, room, SelectColor, sizeAdjuster, numbersScale, selectedColorController);
        return number;
    }

    private void SelectColor(int colorID)
    {
        foreach (var controller in colorButtonsControllers) controller.SelectNewColor(colorID, fromPalette: false, onInit: false);
    }

    private Vector3 GetWorldPositionFromNormalized(float x, float y) => meshPosition + new Vector3(meshSize.X * x, meshSize.Y * y, -DistanceBeforePicture);

    /// <summary>The radius of the largest disc around the place that stays inside the shape.</summary>
    private static float GetRoom(SVGObject shape, Vector2 place)
    {
        var room = float.MaxValue;
        foreach (var line in shape.InitializePath())
            for (var i = 0; i < line.Count; i++)
            {
                var (from, way) = (line[i], line[(i + 1) % line.Count] - line[i]);
                var share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
                room = Math.Min(room, Vector2.Distance(place, from + share * way));
            }

        return room;
    }
}
