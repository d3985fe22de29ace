using System.Collections.Concurrent;
using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Orvane.Engine;

/// <summary>Sees to it that one copy of the program works on a data folder. A second one hands its link over and ends.</summary>
internal sealed class RunningCopy : IDisposable
{
    private const int LongestLink = 64 << 10;

    private readonly FileStream mark;
    private readonly CancellationTokenSource ending = new();

    private RunningCopy(FileStream mark, string folder)
    {
        this.mark = mark;
        // The first pipe of a process takes a while to make, as does the first digest, and nobody waits for them here.
        _ = Task.Run(() => Listen(PipeOf(folder), ending.Token));
    }

    /// <summary>What later starts have handed over: a link, or an empty text from a plain start.</summary>
    public ConcurrentQueue<string> Arrived { get; } = new();

    /// <summary>Becomes the running copy; none when there is one already, which has taken the link then.</summary>
    public static RunningCopy? Start(string folder, string? link)
    {
        try
        {
            return new RunningCopy(new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder);
        }
        catch (IOException exception) when (IsInUse(exception))
        {
            HandOver(PipeOf(folder), link ?? "");
            return null;
        }
    }

    // The numbers of Linux, macOS and Windows.
    private static bool IsInUse(IOException exception) => exception.HResult is 11 or 35 or unchecked((int)0x80070020);

    private static string PipeOf(string folder) =>
        "orvane-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(WithoutLinks(new DirectoryInfo(folder)))))[..16];

    /// <summary>One name for a folder, however it was reached.</summary>
    private static string WithoutLinks(DirectoryInfo folder)
    {
        if (folder.Parent is not { } parent) return folder.FullName;

        var itself = new DirectoryInfo(Path.Combine(WithoutLinks(parent), folder.Name));
        return itself.ResolveLinkTarget(returnFinalTarget: true) is { } target ? WithoutLinks(new DirectoryInfo(target.FullName)) : itself.FullName;
    }

    private static void HandOver(string pipe, string link)
    {
        try
        {
            using var client = new NamedPipeClientStream(".", pipe, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            client.Connect(3000);
            client.Write(Encoding.UTF8.GetBytes(link));
        }
        catch (Exception exception) when (exception is IOException or TimeoutException or UnauthorizedAccessException)
        {
            throw new HostException("The program is running already, but does not answer: end it first, or choose another folder with --data.", exception);
        }
    }

    private async Task Listen(string pipe, CancellationToken token)
    {
        NamedPipeServerStream? next = null;
        try
        {
            next = Open();
            while (true)
            {
                await next.WaitForConnectionAsync(token).ConfigureAwait(false);
                await using var server = next;
                // Without another open pipe, the system would forget all who wait while this link is read.
                next = Open();
                var link = new byte[LongestLink + 1];
                var length = await server.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, token).ConfigureAwait(false);
                if (length <= LongestLink) Arrived.Enqueue(Encoding.UTF8.GetString(link, 0, length));
                else Log.Warning("A link was too long to be taken.");
            }
        }
        catch (OperationCanceledException)
        {
        }
        catch (IOException exception)
        {
            Log.Warning($"Links of later starts cannot be taken: {exception.Message}");
        }
        finally
        {
            if (next is not null) await next.DisposeAsync().ConfigureAwait(false);
        }

        NamedPipeServerStream Open() =>
            new(pipe, PipeDirection.In, 2, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
    }

    public void Dispose()
    {
        ending.Cancel();
        mark.Dispose();
    }
}
