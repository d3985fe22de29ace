namespace Orvane.Engine;

/// <summary>The size that the player gave the window last time. Losing it is no harm, so no failure is one.</summary>
internal static class KeptWindowSize
{
    public static (int Width, int Height)? Read(string file)
    {
        try
        {
            return File.Exists(file) && File.ReadAllText(file).Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height)
                && width is > 0 and < 16384 && height is > 0 and < 16384 ? (width, height) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Write(string file, (int Width, int Height) size)
    {
        try
        {
            Files.Write(file, $"{size.Width}x{size.Height}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The size of the window is not kept: {exception.Message}");
        }
    }
}
