namespace Orvane.Tests;

public static class SamplePictures
{
    /// <summary>The content folder of all tests and tours: what one of them has made serves the others, and the next run.</summary>
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));
}
