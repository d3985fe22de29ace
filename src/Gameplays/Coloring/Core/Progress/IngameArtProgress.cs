namespace Orvane.Gameplays.Coloring;

/// <summary>How far the open picture is coloured.</summary>
public sealed class IngameArtProgress : OrvaneObject
{
    // A shape of that many spots is completed by itself when fewer than so many are open: nobody likes to hunt the last speck.
    private static readonly (int Spots, int Open)[] AutoFill = [(1000, 11), (800, 9), (500, 8), (300, 7), (100, 5), (0, 4)];

    private readonly ArtMetaData metaData;
    private readonly string artID;
    private int finishedShapesSpots;
    private List<ProgressChange> changes = [];

    public IngameArtProgress(ArtMetaData metaData, string artID, bool wasFinishedBeforeOpened)
    {
        (this.metaData, this.artID, IsArtFinished) = (metaData, artID, wasFinishedBeforeOpened);
        ShapeProgresses = new ShapeProgress[metaData.shapesCount];
        for (var i = 0; i < ShapeProgresses.Length; i++) ShapeProgresses[i] = new ShapeProgress(metaData.shapesColors[i], metaData.spotsCountInShapes[i]);
    }

    public ShapeProgress[] ShapeProgresses { get; }
    public float ArtNormalizedProgress { get; private set; }

    /// <summary>Once true, it stays so.</summary>
    public bool IsArtFinished { get; private set; }

    /// <summary>With the art's id, when the player has coloured the last spot. That spot itself is noted right after.</summary>
    public OrvaneEventSource<string> OnArtFinished { get; set; } = new();

    /// <param name="inputs">Spots of one shape that are not coloured yet.</param>
    /// <param name="persist">This is the player's work, and not that of an earlier day.</param>
    public void SetColors(List<ColoringInputData> inputs, bool persist, bool allowAutoFill)
    {
        var shapeID = inputs[0].shapeID;
        if ((uint)shapeID >= (uint)ShapeProgresses.Length) return;

        var shape = ShapeProgresses[shapeID];
        // A damaged picture may show spots that its facts lack: counted, they would finish it too early, or never.
        inputs = inputs.FindAll(input => shape.IsChangeNeeded(input.spotLocalID, input.colorID) && shape.IsCorrectColor(input.colorID));
        AddCompletedSpots(inputs.Count, persist);
        shape.PreCacheData();
        List<ProgressChange> made = [];
        foreach (var input in inputs)
        {
            shape.SetColor(input.spotLocalID, input.colorID);
            made.Add(ProgressChange.OfSpot(input));
        }

        var isCompleted = shape.RefreshCashedData();
        if (isCompleted) changes.Add(ProgressChange.OfShape(shapeID));
        else changes.AddRange(made);
        if (!isCompleted && allowAutoFill) TryAutoFillShape(shapeID);
    }

    public void AddCompletedSpots(int count, bool persist) => SetCompletedSpots(finishedShapesSpots + count, persist);

    public void SetCompletedSpots(int count, bool persist)
    {
        finishedShapesSpots = count;
        if (metaData.spotsCount == 0) return;

        ArtNormalizedProgress = finishedShapesSpots / (float)metaData.spotsCount;
        if (finishedShapesSpots != metaData.spotsCount) return;

        IsArtFinished = true;
        if (persist) OnArtFinished.Invoke(artID);
    }

    public bool IsShapeFinished(int shapeID) => ShapeProgresses[shapeID].isFinished;

    /// <summary>What has changed since the changes were last cleared.</summary>
    public List<ProgressChange> GetChanges() => changes;

    /// <summary>Whoever holds the old list keeps it as it was.</summary>
    public void ClearChanges() => changes = [];

    public void AssignProgressToShapes(List<SVGObject> shapes)
    {
        foreach (var shape in shapes)
            if ((uint)shape.ShapeID < (uint)ShapeProgresses.Length) shape.Progress = ShapeProgresses[shape.ShapeID];
    }

    private void TryAutoFillShape(int shapeID)
    {
        var shape = ShapeProgresses[shapeID];
        var open = shape.GetNotColoredSpots();
        var limit = Array.Find(AutoFill, step => shape.spotProgresses.Length >= step.Spots).Open;
        if (open.Count > 0 && open.Count < limit) SetColors(GenerateAutoFillChanges(shapeID, open, shape.correctColorID), persist: true, allowAutoFill: false);
    }

    private static List<ColoringInputData> GenerateAutoFillChanges(int shapeID, List<int> spots, int colorID) => spots.ConvertAll(spot => new ColoringInputData(shapeID, spot, colorID));
}
