namespace Orvane.Gameplays.Jigsaw;

/// <summary>Notes what the player does, for replays.</summary>
public interface IPlayerGameplayRecorder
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

/// <summary>What players have: nothing is noted, stored or sent.</summary>
public sealed class DisableJigsawPlayerGameplayRecorder : IPlayerGameplayRecorder
{
    public void Start() { }
    public void RecordPieceExtracted(PieceID id) { }
    public void RecordPieceCorrectlyPlaced(PieceID id) { }
    public void RecordPieceIncorrectlyPlaced(PieceID id) { }
    public void RegisterForRecordCameraViewport(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) { }
    public void RegisterForRecordScrollPosition(Func<float> getter) { }
    public void UnregisterAllFromRecord() { }
    public void Upload() { }
}

public sealed class JigsawPlayerGameplayRecorder(PlayerGameplayActionRecorder actions, IUploader uploader, PlayerGameplayActionPersistence persistence)
    : IPlayerGameplayRecorder
{
    private readonly HashSet<string> _filesWithUploadRequest = [];

    public void Start() => actions.Start();
    public void RecordPieceExtracted(PieceID id) => actions.Record(RecordAction.Extracted, id.Value);
    public void RecordPieceCorrectlyPlaced(PieceID id) => actions.Record(RecordAction.CorrectlyPlaced, id.Value);
    public void RecordPieceIncorrectlyPlaced(PieceID id) => actions.Record(RecordAction.IncorrectlyPlaced, id.Value);
    public void RegisterForRecordCameraViewport(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) => actions.RegisterViewportRecord(getter);
    public void RegisterForRecordScrollPosition(Func<float> getter) => actions.RegisterScrollRecord(getter);
    public void UnregisterAllFromRecord() => actions.UnregisterAllFromRecord();

    public void Upload()
    {
        persistence.Save(actions.Data);
        actions.Clear();
        foreach (var (path, text) in persistence.LoadRaw())
            if (_filesWithUploadRequest.Add(path)) _ = Send(path, text);
    }

    private async Task Send(string path, string text)
    {
        if (await uploader.Upload(text)) persistence.Delete(path);
        _filesWithUploadRequest.Remove(path);
    }
}

public static class PlayerGameplayRecorderBuilder
{
    private const string User = "developer", App = "jigsaw";

    public static IPlayerGameplayRecorder Build(ITimeProvider time, IUpdater updater, string artID) =>
        JigsawDeveloperSettings.Records is { IsValid: true } service
        ? Create(time, updater, new UploadQueryParams(service.RestServiceUrl, service.AuthorizationToken, User, App, artID))
        : new DisableJigsawPlayerGameplayRecorder();

    public static IPlayerGameplayRecorder Create(ITimeProvider time, IUpdater updater, UploadQueryParams upload)
    {
        if (!upload.IsValid) throw new ArgumentException("Address, token, user, application and art are all needed.", nameof(upload));

        var persistence = new PlayerGameplayActionPersistence(Path.Combine(PersistentData.Folder, "GameplayRecords"), upload.ArtID);
        return new JigsawPlayerGameplayRecorder(new PlayerGameplayActionRecorder(time, updater), new RestHandler(upload), persistence);
    }
}
