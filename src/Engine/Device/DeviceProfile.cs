namespace Orvane.Engine;

/// <summary>The device that the program believes to run on. Real desktop values would make fingers too small.</summary>
public sealed record DeviceProfile(string Name, int Width, int Height, float Dpi)
{
    private const float Slimmest = 9 / 21f;

    /// <summary>From this shape on, header and tabs have room in one line.</summary>
    private const float SlimmestTablet = 1.2f;

    // A screen of 21:9 less the bars of window and desktop.
    private const float Widest = 2.7f;

    /// <summary>A phone with a short side of 2.7 inches.</summary>
    public static DeviceProfile Phone { get; } = new("phone", 1080, 1920, 400);

    /// <summary>The one for a window of 16:9.</summary>
    public static DeviceProfile Tablet { get; } = For(16, 9);

    /// <summary>
    /// The device whose screen fills a window of that size: a phone held upright, or a tablet held in landscape. All are as
    /// high as the phone, so that a word or a button keeps its size while the window changes its shape. Only a window slimmer
    /// than a phone is higher instead: nothing is laid out for less than the phone's width.
    /// </summary>
    public static DeviceProfile For(int width, int height)
    {
        var shape = Math.Clamp(width / (float)height, Slimmest, Widest);
        if (shape * Phone.Height < Phone.Width) return Phone with { Height = (int)MathF.Round(Phone.Width / shape) };

        return Phone with { Name = shape < SlimmestTablet ? "phone" : "tablet", Width = (int)MathF.Round(Phone.Height * shape) };
    }

    public static DeviceProfile Named(string name) => name switch
    {
        "phone" => Phone,
        "tablet" => Tablet,
        _ => throw new ArgumentException($"There is no device profile '{name}': use phone or tablet."),
    };
}
