using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Brings the player's work into the progress of the picture and into its files. What was done earlier is replayed in the
/// same way when the art is opened.
/// </summary>
public sealed class ArtProgressManager : OrvaneSceneObject, IProgressInfoProvider, IProgressSaver, IProgressSimulator
{
    [Field] private ArtMetaData artMetadata = null!;
    [Field] private ColoringController coloringController = null!;
    private IngameArtProgress _artProgress = null!;
    private ArtEditor _artEditor = null!;
    private SerializableArtProgress _serializableArtProgress = null!;
    private PersistentProgressManager _persistentProgressManager = null!;
    private ArtTextureRenderer _artTextureRenderer = null!;
    private int _debugStartIndex;

    public IngameArtProgress ArtProgress => _artProgress;

    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    public void Initialize(IngameArtProgress artProgress, ArtEditor artEditor, ArtTextureRenderer artTextureRenderer, PersistentProgressManager persistentProgressManager)
    {
        _artProgress = artProgress;
        _artEditor = artEditor;
        _artTextureRenderer = artTextureRenderer;
        _persistentProgressManager = persistentProgressManager;
        _serializableArtProgress = persistentProgressManager.GetProgress();
        _artProgress.OnArtFinished += CreateHandler<string>(_ =>
        {
            OnBeforeArtFinished.Invoke();
            OnArtFinish.Invoke();
        });
        LoadProgress();
    }

    /// <param name="inputs">Open spots of one shape.</param>
    /// <param name="persist">This is the player's work, which may complete the shape and is to be saved.</param>
    public List<ProgressChange> OnInput(List<ColoringInputData> inputs, bool persist)
    {
        if (inputs.Count == 0) return [];

        if (inputs.Exists(input => input.shapeID != inputs[0].shapeID)) OVL.Error("ProgressManager.OnInput. All input datas should have same shapeID");
        _artProgress.SetColors(inputs, persist, allowAutoFill: persist);
        var changes = _artProgress.GetChanges();
        if (persist)
            foreach (var change in changes)
            {
                if (change.RefreshEntireShape) _serializableArtProgress.AddShape(change.ShapeID);
                else _serializableArtProgress.AddSpot(change.SpotLocalID, change.ShapeID);
            }

        OnProgressChanged.Invoke(_artProgress.ArtNormalizedProgress);
        return changes;
    }

    public void Save() => _persistentProgressManager.SaveProgress();

    public float GetProgress() => _artProgress.ArtNormalizedProgress;
    public bool IsFinished() => _artProgress.IsArtFinished;
    public bool IsStarted() => _artProgress.ArtNormalizedProgress > 0;

    public void Simulate(float targetPercentage)
    {
        var count = (int)(targetPercentage / 100 * artMetadata.shapesCount);
        List<ProgressChange> changes = [];
        for (var shape = _debugStartIndex; shape < _debugStartIndex + count && shape < artMetadata.shapesCount; shape++)
        {
            changes.AddRange(OnInput(GetInputs(shape, _artProgress.ShapeProgresses[shape].GetNotColoredSpots()), persist: true));
            _artProgress.ClearChanges();
        }

        coloringController.AfterProcessingShapes(changes, []);
        _debugStartIndex += count;
        _artEditor.HardRefresh();
        Async.RunAfterFrame(() => _artTextureRenderer.Refresh(new Rect(0, 0, 1, 1)));
    }

    private void LoadProgress()
    {
        // First of all: a shape that is told twice would be counted twice, and the picture could never be finished.
        _serializableArtProgress.RemoveForeign(artMetadata.spotsCountInShapes);
        if (_artProgress.IsArtFinished)
        {
            LoadFinishedArt();
            return;
        }

        foreach (var shape in _serializableArtProgress.shapesProgress) Replay(shape, _artProgress.ShapeProgresses[shape].GetNotColoredSpots());
        for (var shape = 0; shape < artMetadata.shapesCount; shape++)
            if (!_artProgress.IsShapeFinished(shape) && _serializableArtProgress.GetShapeColoredSpots(shape) is { } spots) Replay(shape, spots);
        SaveIfThereIsRoom();
        _artProgress.ClearChanges();
    }

    /// <summary>An art that counts as finished is shown so, even if its files know less.</summary>
    private void LoadFinishedArt()
    {
        for (var shape = 0; shape < artMetadata.shapesCount; shape++) Replay(shape, _artProgress.ShapeProgresses[shape].GetNotColoredSpots());
        _artProgress.ClearChanges();
    }

    /// <summary>A picture opens on a full disk, too.</summary>
    private void SaveIfThereIsRoom()
    {
        try
        {
            Save();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            OVL.Warning($"The progress could not be written when the art was opened: {exception.Message}");
        }
    }

    private void Replay(int shape, List<int> spots) => OnInput(GetInputs(shape, spots), persist: false);

    private List<ColoringInputData> GetInputs(int shape, List<int> spots) => spots.ConvertAll(spot => new ColoringInputData(shape, spot, artMetadata.shapesColors[shape]));
}
