namespace Orvane.Gameplays.Jigsaw;

/// <summary>Sends what earlier plays have left, and begins a new record.</summary>
public sealed class PlayerGameplayRecorderStart(IPlayerGameplayRecorder recorder, ICameraViewport camera, IScrollInfoProvider tray)
{
    public void Execute()
    {
        recorder.Upload();
        recorder.Start();
        recorder.RegisterForRecordCameraViewport(camera.GetViewport);
        recorder.RegisterForRecordScrollPosition(tray.GetPosition);
    }
}

public sealed class PlayerGameplayRecorderUploadRecords(IPlayerGameplayRecorder recorder)
{
    public void Execute() => recorder.Upload();
}

public sealed class PlayerGameplayRecorderStop(IPlayerGameplayRecorder recorder)
{
    public void Execute() => recorder.UnregisterAllFromRecord();
}
