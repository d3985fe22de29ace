using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Decodes one JPEG picture at a time. Reading and decoding run beside the frames, and their buffers are used again and again.</summary>
public sealed class AsyncTextureLoadingTrack
{
    /// <summary>What a decoder changes behind its picture, it has changed by mistake.</summary>
    private const int GuardLength = 10;
    private const byte GuardValue = 45;
    private const float FileBufferMargin = 1.5f;

    private byte[] fileBuffer = new byte[1];
    private byte[] decodingBuffer = new byte[1 + GuardLength];
    private Action<LoadingResult<Texture>>? onLoaded;
    private Action? onCancelled;
    private volatile bool isCancelled;

    /// <summary>For the log of a failure: 1 reads the file, 2 its facts, 3 its pixels.</summary>
    private volatile int step;

    private readonly record struct Outcome(DecodedImage? Image, string Error = "");

    public void Load(string path, Action<LoadingResult<Texture>> onEnded)
    {
        onLoaded = onEnded;
        _ = LoadAsync(path);
    }

    /// <summary>Takes effect at the next step of the load.</summary>
    public void ScheduleCancel(Action onEnded)
    {
        onCancelled = onEnded;
        isCancelled = true;
    }

    private async Task LoadAsync(string path)
    {
        Outcome? outcome;
        try
        {
            outcome = await Jobs.Run(() => Decode(path));
        }
        catch (Exception exception)
        {
            OVL.Error((object)"AsyncTextureLoadingTrack. ThreadOperations. Exception");
            OVL.Fatal((object)$"{exception} {exception.Message} Step: {step}");
            outcome = new Outcome(null, "Exception: " + exception.Message);
        }

        if (isCancelled || outcome is not { } decoded)
        {
            var cancelled = onCancelled;
            Clear();
            cancelled?.Invoke();
            return;
        }

        var message = decoded.Image is null ? $"AsyncTextureLoadingTrack. {decoded.Error}. FilePath: {path}" : "";
        if (message.Length > 0) OVL.Error((object)message);
        var result = decoded.Image is null ? new LoadingResult<Texture>(false, null, message) : new LoadingResult<Texture>(true, CreateTexture(decoded.Image));
        var loaded = onLoaded;
        Clear();
        loaded?.Invoke(result);
    }

    /// <summary>On another thread; none when the load was cancelled.</summary>
    private Outcome? Decode(string path)
    {
        if (isCancelled) return null;
        if (!File.Exists(path)) return new Outcome(null, "File not found");

        step = 1;
        int length;
        using (var file = File.OpenRead(path))
        {
            length = (int)file.Length;
            ExtendFileBuffer(length);
            file.ReadExactly(fileBuffer, 0, length);
        }

        if (isCancelled) return null;

        var content = fileBuffer.AsSpan(0, length);
        if (content is not [0xFF, 0xD8, ..]) return new Outcome(null, "File is not jpeg");

        step = 2;
        if (ImageFile.GetFacts(content) is not { } facts) return new Outcome(null, "The picture cannot be read");

        ExtendDecodingBuffer(facts.ByteCount);
        if (isCancelled) return null;

        step = 3;
        if (!ImageFile.DecodeInto(content, decodingBuffer)) return new Outcome(null, "The picture cannot be decoded");

        return new Outcome(new DecodedImage(facts.Width, facts.Height, decodingBuffer[..facts.ByteCount]).WithCopies());
    }

    private Texture CreateTexture(DecodedImage decoded)
    {
        var changed = decodingBuffer.AsSpan()[^GuardLength..].ToArray().Count(value => value != GuardValue);
        if (changed > 0) OVL.Fatal($"{nameof(AsyncTextureLoadingTrack)} MemoryGuardError bytesCount: {changed}");

        var texture = new Texture(1, 1, mipmaps: true) { Name = "AsyncTrack_DecodedTexture" };
        texture.Load(decoded);
        return texture;
    }

    private void ExtendFileBuffer(int length)
    {
        if (fileBuffer.Length >= length) return;

        fileBuffer = new byte[(int)(length * FileBufferMargin)];
        LogOnMainThread($"AsyncTextureLoadingTrack. ExtendFileBuffer. newBufferSizeWithMargin: {fileBuffer.Length}");
    }

    private void ExtendDecodingBuffer(int length)
    {
        if (decodingBuffer.Length < length + GuardLength)
        {
            decodingBuffer = new byte[length + GuardLength];
            LogOnMainThread($"AsyncTextureLoadingTrack. ExtendDecodingBuffer. newBufferSize: {decodingBuffer.Length}");
        }

        decodingBuffer.AsSpan()[^GuardLength..].Fill(GuardValue);
    }

    // The log complains about entries from other threads.
    private static void LogOnMainThread(string message) => MainThread.Run(() => OVL.Debug(message));

    private void Clear() => (isCancelled, onLoaded, onCancelled) = (false, null, null);
}
