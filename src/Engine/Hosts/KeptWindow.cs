namespace Orvane.Engine;

/// <summary>The window as the player left it last time. Losing that is no harm, so no failure is one.</summary>
/// <param name="Size">The size that it has when it is not maximised.</param>
/// <param name="IsMaximised">Whether it filled the desktop.</param>
internal sealed record KeptWindow((int Width, int Height) Size, bool IsMaximised)
{
    private const string Maximised = " maximised";

    public static KeptWindow? Read(string file)
    {
        try
        {
            if (!File.Exists(file)) return null;

            var text = File.ReadAllText(file);
            var isMaximised = text.EndsWith(Maximised, StringComparison.Ordinal);
            return text.Replace(Maximised, "").Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height)
                && width is > 0 and < 16384 && height is > 0 and < 16384 ? new((width, height), isMaximised) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(string file)
    {
        try
        {
            Files.Write(file, $"{Size.Width}x{Size.Height}{(IsMaximised ? Maximised : "")}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The size of the window is not kept: {exception.Message}");
        }
    }
}
