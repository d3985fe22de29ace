using System.Collections.Concurrent;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Orvane.Engine;

/// <summary>
/// Sees to it that one copy of the program works on a data folder. A second one hands its link over and ends; when the first
/// one is just ending, it waits for that and runs itself.
/// </summary>
internal sealed partial class RunningCopy : IDisposable
{
    /// <summary>In place of a link, from whoever only asks whether this copy can be used: a window alone may still fail.</summary>
    public const string Question = "?";

    /// <summary>In place of a link, from a start that only looks which copy is open, and hands over to it then: two in a row would bring a maximised window back small.</summary>
    public const string Look = "!";

    private const int LongestLink = 64 << 10;
    private const uint AnyProcess = uint.MaxValue;

    /// <summary>From the process to its pipe: a virus scanner may look at each start.</summary>
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(10);

    /// <summary>A crowded machine may take long for a single frame, and as long for a farewell.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly FileStream mark;
    private readonly Task listening;
    private readonly CancellationTokenSource ending = new();
    private readonly TaskCompletionSource started = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly ConcurrentQueue<(string Link, TaskCompletionSource Taken)> arrived = new();

    private RunningCopy(FileStream mark, string folder)
    {
        this.mark = mark;
        // The first pipe of a process takes a while to make, as does the first digest, and nobody waits for them here.
        listening = Task.Run(() => Listen(folder));
    }

    /// <summary>Becomes the running copy; none when there is one already, which has taken the link then.</summary>
    /// <exception cref="HostException">There is one, which neither takes the link nor ends.</exception>
    public static RunningCopy? Start(string folder, string? link)
    {
        for (var since = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(since) < Patience; Thread.Sleep(20))
        {
            try
            {
                return new RunningCopy(Hold(folder), folder);
            }
            catch (IOException exception) when (Files.IsInUse(exception))
            {
                if (HandOver(PipeOf(folder), link ?? "")) return null;
            }
        }

        throw new HostException("The program is running already, but does not answer: end it first, or choose another folder with --data.");
    }

    /// <summary>Whether a copy runs on this folder now, and takes later starts, be it still starting.</summary>
    public static bool IsOpen(string folder)
    {
        if (!File.Exists(MarkOf(folder))) return false;

        try
        {
            Hold(folder).Dispose();
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return exception is IOException held && Files.IsInUse(held) && HandOver(PipeOf(folder), Look);
        }
    }

    /// <summary>Whether a copy runs on this folder and can be used, for which it is given some time.</summary>
    /// <param name="hasEnded">Whether the start has ended: it has led to a copy that ran already, or nobody comes any more.</param>
    public static bool IsThere(string folder, Func<bool> hasEnded)
    {
        for (var since = Stopwatch.GetTimestamp(); ; Thread.Sleep(20))
        {
            var isLast = hasEnded() || Stopwatch.GetElapsedTime(since) > LongestStart;
            if (Directory.Exists(folder) && HandOver(PipeOf(folder), Question)) return true;
            if (isLast) return false;
        }
    }

    /// <summary>Whether a later start waits for being taken.</summary>
    public bool IsCalled => !arrived.IsEmpty;

    /// <summary>Takes what a later start has handed over, which ends then: a link, an empty text from a plain start, the <see cref="Question"/>, or a <see cref="Look"/>.</summary>
    public bool TryTake([MaybeNullWhen(false)] out string link)
    {
        link = null;
        if (ending.IsCancellationRequested || !arrived.TryDequeue(out var next)) return false;

        next.Taken.SetResult();
        link = next.Link;
        return true;
    }

    /// <summary>From here on this copy can be used.</summary>
    public void TellStarted() => started.TrySetResult();

    /// <summary>From here on later starts wait until this copy has ended, and run themselves.</summary>
    public void TakeNoMore() => ending.Cancel();

    public void Dispose()
    {
        TakeNoMore();
        // A process that ends at once would leave its pipe behind.
        listening.Wait();
        mark.Dispose();
    }

    private static string MarkOf(string folder) => Path.Combine(folder, "running");

    private static FileStream Hold(string folder) => new(MarkOf(folder), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);

    private static string PipeOf(string folder)
    {
        var name = "orvane-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(WithoutLinks(new DirectoryInfo(folder)))))[..16];
        if (!OperatingSystem.IsLinux()) return name;

        // A folder of the user's own for such things, which not every shell names. In the one for temporary files, others can take the name first.
        var own = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is ['/', ..] named ? named : $"/run/user/{GetUser()}";
        return Directory.Exists(own) ? Path.Combine(own, name) : name;
    }

    [LibraryImport("libc", EntryPoint = "getuid")]
    private static partial uint GetUser();

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(uint process);

    /// <summary>One name for a folder, however it was reached.</summary>
    private static string WithoutLinks(DirectoryInfo folder)
    {
        if (folder.Parent is not { } parent) return folder.FullName;

        var itself = new DirectoryInfo(Path.Combine(WithoutLinks(parent), folder.Name));
        return itself.ResolveLinkTarget(returnFinalTarget: true) is { } target ? WithoutLinks(new DirectoryInfo(target.FullName)) : itself.FullName;
    }

    /// <summary>Whether the running copy has taken the link. It does so between two frames, and no more when it ends.</summary>
    private static bool HandOver(string pipe, string link)
    {
        try
        {
            using var client = new NamedPipeClientStream(".", pipe, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            client.Connect(1000);
            // Only whoever was just started may come to the front there, and lets the running copy do so: otherwise its button in the taskbar would blink.
            if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
            var bytes = Encoding.UTF8.GetBytes(link);
            client.Write([.. BitConverter.GetBytes(bytes.Length), .. bytes]);
            using var patience = new CancellationTokenSource(Patience);
            return client.ReadAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult() == 1;
        }
        // The last is another user's file of that name.
        catch (Exception exception) when (exception is IOException or TimeoutException or UnauthorizedAccessException or OperationCanceledException or SocketException)
        {
            return false;
        }
    }

    private async Task Listen(string folder)
    {
        try
        {
            var pipe = PipeOf(folder);
            while (true)
            {
                var server = new NamedPipeServerStream(pipe, PipeDirection.InOut, NamedPipeServerStream.MaxAllowedServerInstances, PipeTransmissionMode.Byte,
                    PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                try
                {
                    await server.WaitForConnectionAsync(ending.Token).ConfigureAwait(false);
                }
                catch
                {
                    await server.DisposeAsync().ConfigureAwait(false);
                    throw;
                }

                _ = Receive(server);
            }
        }
        catch (OperationCanceledException)
        {
        }
        // The last is another user's pipe of that name.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SocketException)
        {
            Log.Warning($"Links of later starts cannot be taken: {exception.Message}");
        }
    }

    private async Task Receive(NamedPipeServerStream server)
    {
        await using var closing = server.ConfigureAwait(false);
        try
        {
            var length = new byte[sizeof(int)];
            await server.ReadExactlyAsync(length, ending.Token).ConfigureAwait(false);
            var count = BitConverter.ToInt32(length);
            if (count is < 0 or > LongestLink)
            {
                Log.Warning($"A link of {count} bytes is too long to be taken.");
            }
            else
            {
                var link = new byte[count];
                await server.ReadExactlyAsync(link, ending.Token).ConfigureAwait(false);
                var text = Encoding.UTF8.GetString(link);
                if (text == Question) await started.Task.WaitAsync(ending.Token).ConfigureAwait(false);
                var taken = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
                arrived.Enqueue((text, taken));
                await taken.Task.WaitAsync(ending.Token).ConfigureAwait(false);
            }

            await server.WriteAsync(new byte[1]).ConfigureAwait(false);
        }
        // The other start is gone, or this copy ends and leaves the rest to it.
        catch (Exception exception) when (exception is IOException or OperationCanceledException)
        {
        }
    }
}
