using System.Diagnostics;
using System.Text;
using Orvane.Engine;

namespace Orvane.Content;

/// <inheritdoc cref="IRemoteData{T}"/>
public abstract class RemoteData<T>(string path, bool shouldEncrypt = false, string encryptingKey = "") : OrvaneObject, IRemoteData<T>
{
    public const string STORAGE_PATH = RemoteDataPaths.STORAGE_PATH;
    private const float DownloadTimeout = 30;
    private static readonly TimeSpan LongestWaitAtStart = TimeSpan.FromSeconds(4);

    /// <summary>A catalogue holds the daily pictures up to the end of the next month.</summary>
    private static readonly TimeSpan LongestServiceOfCopy = TimeSpan.FromDays(28);

    private readonly string applicationPath = PersistentData.Folder;
    private List<SafeCallback<Action<bool>>> safeCallbacks = [];
    private IRequestInfo? requestInfo;

    /// <summary>Tells whether a download can be read; one that cannot counts as failed, and replaces nothing.</summary>
    public Func<byte[], bool>? IsReadable { get; init; }

    protected byte[] EncryptingKey => Encoding.UTF8.GetBytes(encryptingKey);

    protected bool ShouldEncrypt => shouldEncrypt;

    public bool IsReady() => IsRemoteReady();

    public bool IsRemoteReady() => File.Exists(GetEntireRemotePath());

    public IRequestInfo? GetRequestInfo() => requestInfo;

    public bool IsAwaited() => safeCallbacks.Exists(callback => callback.IsActive);

    public string GetPath() => path;

    public string GetEntireRemotePath() => Path.Combine(applicationPath, STORAGE_PATH, path);

    public T? GetData() => GetRemoteData();

    public abstract T? GetRemoteData();

    public IRequestInfo DownloadRemoteData(SafeCallback<Action<bool>> safeCallback, bool retryWhenFailed, bool solidTimeout)
    {
        safeCallbacks.Add(safeCallback);
        if (requestInfo is not null)
        {
            OVL.Debug($"RemoteData. DownloadRemoteData. Request is in progress, returning already running! path: {path}");
            return requestInfo;
        }

        return requestInfo = GetDependency<IRemoteDataDownloader>().DownloadFile(
            path.Replace('\\', '/'), bytes => Async.Run(() => OnFileDownloaded(bytes), allowMultipleInvocations: true), DownloadTimeout,
            retryWhenFailed, safeCallback.MarkAsInactive, End, solidTimeout);
    }

    /// <summary>For a start, which waits for a slow answer only where no recent copy can serve. What comes later is for the next start.</summary>
    public Task WaitAtStart(Task download)
    {
        var waiting = Stopwatch.StartNew();
        // A missing file is as old as can be.
        var isRecent = DateTime.UtcNow - File.GetLastWriteTimeUtc(GetEntireRemotePath()) < LongestServiceOfCopy;
        return isRecent ? Async.WaitForAny(download, Async.WaitUntil(() => waiting.Elapsed > LongestWaitAtStart)) : download;
    }

    public void RemoveRemoteData() => FileMethods.Delete(GetEntireRemotePath());

    public DateTime? GetRemoteFileCreationTime() => File.GetCreationTimeUtc(GetEntireRemotePath());

    /// <summary>Comes before those who have asked hear of it.</summary>
    protected virtual void OnWritten()
    {
    }

    protected override void OnDispose()
    {
        requestInfo?.Dispose();
        base.OnDispose();
    }

    private async Task OnFileDownloaded(byte[]? bytes)
    {
        if (bytes is null)
        {
            // The request stays: its next attempt is for these callbacks, too.
            Tell(safeCallbacks, false);
            safeCallbacks.RemoveAll(callback => !callback.IsActive);
            return;
        }

        var isWritten = bytes.Length > 0 && IsReadable?.Invoke(bytes) != false && await Write(bytes);
        if (isWritten) OnWritten();
        // Emptied first: a callback may ask for the next download.
        var told = safeCallbacks;
        End();
        Tell(told, isWritten);
    }

    private async Task<bool> Write(byte[] bytes)
    {
        try
        {
            if (shouldEncrypt) bytes = Encoding.UTF8.GetBytes(AesCbcEncryption.Encrypt_IV_CT_B64(Encoding.UTF8.GetString(bytes), EncryptingKey));
            var file = GetEntireRemotePath();
            // A folder in its way would stay there for ever.
            if (Directory.Exists(file)) Files.DeleteFolder(file);
            await Async.WaitFor(Files.WriteAsync(file, bytes));
            return true;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error($"The downloaded file '{path}' could not be written: {exception.Message}");
            return false;
        }
    }

    private static void Tell(List<SafeCallback<Action<bool>>> callbacks, bool isDownloaded)
    {
        foreach (var callback in callbacks.ToArray())
            if (callback.IsActive) callback.Callback(isDownloaded);
    }

    private void End() => (requestInfo, safeCallbacks) = (null, []);
}

/// <summary>A text, which may be kept enciphered on the device.</summary>
public class RemoteDataText : RemoteData<string>
{
    public RemoteDataText(string path) : base(path)
    {
    }

    /// <param name="encryptingKey">16, 24 or 32 characters.</param>
    public RemoteDataText(string path, bool encrypt, string encryptingKey) : base(path, encrypt, encryptingKey)
    {
    }

    public override string GetRemoteData() => DecryptIfEncrypted(File.ReadAllText(GetEntireRemotePath()));

    private string DecryptIfEncrypted(string text)
    {
        if (!ShouldEncrypt) return text;

        try
        {
            return AesCbcEncryption.Decrypt_IV_CT_B64(text, EncryptingKey);
        }
        catch (Exception)
        {
            OVL.Info("File was not encrypted - returning without encryption");
            return text;
        }
    }
}

public class RemoteDataBytes(string path) : RemoteData<byte[]>(path)
{
    public override byte[] GetRemoteData() => File.ReadAllBytes(GetEntireRemotePath());
}
