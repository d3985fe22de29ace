using System.Text;
using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>A stand-in for a kit that would send what it is told to its maker. It writes that into a log, a few seconds at a time.</summary>
public abstract class KitLog(string fileName) : OrvaneObject
{
    private const float SecondsBetweenWrites = 5;

    private readonly string file = PhoneFiles.PathOf(fileName);
    private readonly StringBuilder unwritten = new();

    protected void Write(string line)
    {
        if (unwritten.Length == 0) Async.RunAfterTime(Flush, SecondsBetweenWrites);
        unwritten.Append($"{GameTime.UtcNow:s} {line}\n");
    }

    protected override void OnDispose()
    {
        Flush();
        base.OnDispose();
    }

    private void Flush()
    {
        if (unwritten.Length > 0) PhoneFiles.Append(file, unwritten.ToString());
        unwritten.Clear();
    }
}
