namespace Orvane.Gameplays.Jigsaw;

/// <summary>Notes what the player does, for replays.</summary>
public interface IPlayerGameplayRecorder : IDisposable
{
    void Start();
    void RecordPieceExtracted(PieceID id);
    void RecordPieceCorrectlyPlaced(PieceID id);
    void RecordPieceIncorrectlyPlaced(PieceID id);
    void RegisterForRecordCameraViewport(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter);
    void RegisterForRecordScrollPosition(Func<float> getter);
    void UnregisterAllFromRecord();

    /// <summary>Stores what was recorded, and sends all stored records. Each is deleted once it has arrived.</summary>
    void Upload();
}

public sealed class PlayerGameplayRecorder(IJigsawPlayerGameplayRecorder recorder) : IPlayerGameplayRecorder
{
    public void Start() => recorder.Start();
    public void RecordPieceExtracted(PieceID id) => recorder.Record(RecordAction.Extracted, id.Value);
    public void RecordPieceCorrectlyPlaced(PieceID id) => recorder.Record(RecordAction.CorrectlyPlaced, id.Value);
    public void RecordPieceIncorrectlyPlaced(PieceID id) => recorder.Record(RecordAction.IncorrectlyPlaced, id.Value);
    public void RegisterForRecordCameraViewport(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) => recorder.RegisterViewportRecord(getter);
    public void RegisterForRecordScrollPosition(Func<float> getter) => recorder.RegisterScrollRecord(getter);
    public void UnregisterAllFromRecord() => recorder.UnregisterAllFromRecord();
    public void Upload() => recorder.Upload();
    public void Dispose() => recorder.Dispose();
}

/// <summary>Only a developer who names a service gets a recorder that records.</summary>
public static class PlayerGameplayRecorderBuilder
{
    public static IPlayerGameplayRecorder Build(ITimeProvider time, IUpdater updater, IJigsawSessionInfo session, string artID) =>
        new PlayerGameplayRecorder(BuildComponent(time, updater, session, artID));

    private static IJigsawPlayerGameplayRecorder BuildComponent(ITimeProvider time, IUpdater updater, IJigsawSessionInfo session, string artID)
    {
        if (JigsawDeveloperSettings.Records is not { IsValid: true } service) return PlayerGameplayRecorderFactory.CreateDisable();

        var upload = new UploadQueryParams(service.RestServiceUrl, service.AuthorizationToken, Read("UserID"), Read("AppID"), artID);
        return PlayerGameplayRecorderFactory.Create(time, updater, artID, upload);

        string Read(string key) => session.HasKey(key) && session.GetSessionObject<string>(key) is { Length: > 0 } value ? value : "unknown";
    }
}
