namespace Orvane.Gameplays.Jigsaw;

public enum RecordAction { Extracted = 0, IncorrectlyPlaced = 1, CorrectlyPlaced = 2 }

public readonly record struct ItemRecord(int ItemId, float Time);

public readonly record struct CameraViewportRecord(Vector2 BottomLeftPoint, Vector2 TopRightPoint, float Time);

public readonly record struct ScrollPositionRecord(float Position, float Time);

/// <summary>What a player did, with the seconds since the recording began. Before that it has no lists.</summary>
public readonly record struct RecordData(
    List<ItemRecord> Extracted, List<ItemRecord> IncorrectlyPlaced, List<ItemRecord> CorrectlyPlaced, List<CameraViewportRecord> CameraViewports,
    List<ScrollPositionRecord> ScrollPositions)
{
    public bool AreListsInitialized => Lists.All(list => list.Exists());
    public bool IsValid => AreListsInitialized;
    public bool HasAnyValue => AreListsInitialized && Lists.Any(list => list.Count > 0);

    private System.Collections.IList[] Lists => [Extracted, IncorrectlyPlaced, CorrectlyPlaced, CameraViewports, ScrollPositions];

    public void Clear()
    {
        if (AreListsInitialized) Array.ForEach(Lists, list => list.Clear());
    }
}

public interface IPlayerGameplayActionRecorder : IDisposable
{
    RecordData Data { get; }

    void Start();
    void Record(RecordAction recordAction, int id);
    void RegisterViewportRecord(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter);
    void RegisterScrollRecord(Func<float> getter);
    void UnregisterAllFromRecord();

    /// <summary>Later times go on from the same beginning.</summary>
    void Clear();
}

/// <summary>Notes moves of pieces as they come, and camera and tray four times a second if they have moved.</summary>
public sealed class PlayerGameplayActionRecorder : IPlayerGameplayActionRecorder
{
    private const float RECORD_INTERVAL_SECONDS = 0.25f;

    private readonly ITimeProvider time;
    private readonly FrameStep sampling;
    private Func<(Vector2 BottomLeft, Vector2 TopRight)>? getViewport;
    private Func<float>? getScrollPosition;
    private float _secondsToNextRecord;
    private float _startTime;

    public PlayerGameplayActionRecorder(ITimeProvider time, IUpdater updater) => (this.time, sampling) = (time, new FrameStep(updater, Sample));

    public RecordData Data { get; private set; }

    private float Now => time.CurrentTime - _startTime;

    public void Start()
    {
        Data = new RecordData([], [], [], [], []);
        UnregisterAllFromRecord();
        (_startTime, sampling.IsOn) = (time.CurrentTime, true);
    }

    public void Clear() => Data.Clear();

    public void Dispose() => sampling.IsOn = false;

    public void Record(RecordAction recordAction, int id) => (recordAction switch
    {
        RecordAction.Extracted => Data.Extracted,
        RecordAction.IncorrectlyPlaced => Data.IncorrectlyPlaced,
        RecordAction.CorrectlyPlaced => Data.CorrectlyPlaced,
        _ => throw new NotSupportedException(nameof(recordAction)),
    }).Add(new ItemRecord(id, Now));

    public void RegisterViewportRecord(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) =>
        getViewport = getViewport is null ? getter : throw new NotSupportedException("You already viewport record!");

    public void RegisterScrollRecord(Func<float> getter) =>
        getScrollPosition = getScrollPosition is null ? getter : throw new NotSupportedException("The tray is recorded already.");

    public void UnregisterAllFromRecord() => (getViewport, getScrollPosition) = (null, null);

    private void Sample(float seconds)
    {
        _secondsToNextRecord -= seconds;
        if (_secondsToNextRecord >= 0) return;

        _secondsToNextRecord = RECORD_INTERVAL_SECONDS;
        if (getViewport?.Invoke() is { } view && !(Data.CameraViewports is [.., var last] && (last.BottomLeftPoint, last.TopRightPoint) == view))
            Data.CameraViewports.Add(new CameraViewportRecord(view.BottomLeft, view.TopRight, Now));
        if (getScrollPosition?.Invoke() is { } position
            && !(Data.ScrollPositions is [.., var before] && MathMethods.Approximately(before.Position, position)))
            Data.ScrollPositions.Add(new ScrollPositionRecord(position, Now));
    }
}
