namespace Orvane.Gameplays.Jigsaw;

public interface IJigsawPlayerGameplayRecorder : IDisposable
{
    void Start();
    void Record(RecordAction recordAction, int id);
    void RegisterViewportRecord(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter);
    void RegisterScrollRecord(Func<float> getter);
    void UnregisterAllFromRecord();
    void Upload();
}

/// <summary>What players have: nothing is noted, stored or sent.</summary>
public sealed class DisableJigsawPlayerGameplayRecorder : IJigsawPlayerGameplayRecorder
{
    public void Start() { }
    public void Record(RecordAction recordAction, int id) { }
    public void RegisterViewportRecord(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) { }
    public void RegisterScrollRecord(Func<float> getter) { }
    public void UnregisterAllFromRecord() { }
    public void Upload() { }
    public void Dispose() { }
}

public sealed class JigsawPlayerGameplayRecorder(
    IPlayerGameplayActionRecorder actions, IPlayerGameplayActionUploader uploader, IPlayerGameplayActionPersistence persistence)
    : IJigsawPlayerGameplayRecorder
{
    private readonly HashSet<string> _filesWithUploadRequest = [];

    public void Start() => actions.Start();
    public void Record(RecordAction recordAction, int id) => actions.Record(recordAction, id);
    public void RegisterViewportRecord(Func<(Vector2 BottomLeft, Vector2 TopRight)> getter) => actions.RegisterViewportRecord(getter);
    public void RegisterScrollRecord(Func<float> getter) => actions.RegisterScrollRecord(getter);
    public void UnregisterAllFromRecord() => actions.UnregisterAllFromRecord();
    public void Dispose() => actions.Dispose();

    public void Upload()
    {
        persistence.Save(actions.Data);
        actions.Clear();
        foreach (var (path, text) in persistence.LoadRaw())
            if (_filesWithUploadRequest.Add(path)) _ = uploader.Upload(text, hasArrived => OnAnswered(path, hasArrived));
    }

    private void OnAnswered(string path, bool hasArrived)
    {
        if (hasArrived) persistence.Delete(path);
        _filesWithUploadRequest.Remove(path);
    }
}

public static class PlayerGameplayRecorderFactory
{
    public static IJigsawPlayerGameplayRecorder Create(ITimeProvider time, IUpdater updater, string artID, UploadQueryParams upload)
    {
        ArgumentNullException.ThrowIfNull(time);
        ArgumentNullException.ThrowIfNull(updater);
        ArgumentException.ThrowIfNullOrEmpty(artID);
        if (!upload.IsValid) throw new ArgumentException("Address, token, user, application and art are all needed.", nameof(upload));

        return new JigsawPlayerGameplayRecorder(
            new PlayerGameplayActionRecorder(time, updater), new PlayerGameplayActionUploader(new RestHandler(upload)),
            new PlayerGameplayActionPersistence(CreatePath(artID)));
    }

    public static FileDataPath CreatePath(string fileName) =>
        new(Directory.CreateDirectory(Path.Combine(PersistentData.Folder, "GameplayRecords")).FullName, fileName, ".dat");

    public static IJigsawPlayerGameplayRecorder CreateDisable() => new DisableJigsawPlayerGameplayRecorder();
}
