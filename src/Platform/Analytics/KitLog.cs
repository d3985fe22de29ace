using System.Text;
using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>Takes what a kit would send to its maker, and writes it to the disk a few seconds at a time.</summary>
public sealed class KitLog(string fileName) : OrvaneObject
{
    private const float SecondsBetweenWrites = 5;

    private readonly string file = PhoneFiles.PathOf(fileName);
    private readonly StringBuilder unwritten = new();

    public void Write(string line)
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
