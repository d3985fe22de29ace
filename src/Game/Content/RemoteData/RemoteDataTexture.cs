using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>A picture. One that cannot be decoded is deleted, so that it is downloaded again.</summary>
public class RemoteDataTexture(string path) : RemoteData<Texture>(path)
{
    /// <summary>Older decoders answered a broken file with a check mark of this size.</summary>
    private const int CheckmarkSize = 8;
    private const int StackTraceLength = 200;
    private const string AnalyticsName = "RemoteDataTexture2D";

    [LogEvent("Errors", AnalyticsName, "FileNotExist", ["path"])]
    public OrvaneEventSource<string> OnFileNotExist { get; set; } = new();

    [LogEvent("Errors", AnalyticsName, "CheckmarkDetected")]
    public OrvaneEventSource OnCheckmarkDetected { get; set; } = new();

    [LogEvent("Errors", AnalyticsName, "LoadImageFailed")]
    public OrvaneEventSource OnLoadImageFailed { get; set; } = new();

    [LogEvent("Errors", AnalyticsName, "ExceptionCatched", ["message", "stackTrace"])]
    public OrvaneEventSource<string, string> OnExceptionCatched { get; set; } = new();

    [LogEvent("CRC", "PictureCorrupted", ["message", "fileName"])]
    public OrvaneEventSource<string, string> OnPictureCorrupted { get; set; } = new();

    private ICrashReporterLogger CrashReporter => GetDependency<ICrashReporterLogger>();

    public override Texture? GetRemoteData()
    {
        try
        {
            if (!IsReady())
            {
                OnFileNotExist.Invoke(GetPath());
                CrashReporter.LogException($"GetRemoteData. File not exist. Path: {GetPath()}");
            }

            var texture = Texture.Decode(File.ReadAllBytes(GetEntireRemotePath()), "RemoteData_Texture", mipmaps: true);
            if (texture is null)
            {
                OnLoadImageFailed.Invoke();
                CrashReporter.LogException("GetRemoteData. LoadImage failed");
                RemoveCorrupted("LoadImageReturnedFailed");
                return null;
            }

            if (texture is not { Width: CheckmarkSize, Height: CheckmarkSize }) return texture;

            Engine.EngineObject.Destroy(texture);
            OnCheckmarkDetected.Invoke();
            CrashReporter.LogException("GetRemoteData. Checkmark detected");
            RemoveCorrupted("CheckMarkDetectedByDimensions");
        }
        catch (Exception exception)
        {
            OnExceptionCatched.Invoke(exception.Message, (exception.StackTrace ?? "").GetFirst(StackTraceLength));
            CrashReporter.LogException(exception);
        }

        return null;
    }

    private void RemoveCorrupted(string reason)
    {
        OnPictureCorrupted.Invoke(reason, GetPath());
        RemoveRemoteData();
    }
}
