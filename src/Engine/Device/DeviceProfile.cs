namespace Orvane.Engine;

/// <summary>The device that the program believes to run on. Real desktop values would make each window a tablet and fingers too small.</summary>
public sealed record DeviceProfile(string Name, int Width, int Height, float Dpi)
{
    /// <summary>A phone with a short side of 2.7 inches.</summary>
    public static DeviceProfile Phone { get; } = new("phone", 1080, 1920, 400);

    /// <summary>A tablet of 9.7 inches.</summary>
    public static DeviceProfile Tablet { get; } = Wide(16, 9);

    /// <summary>A tablet held in landscape, in the proportions of that window. It is as high as the phone, so that all things keep their size.</summary>
    public static DeviceProfile Wide(int width, int height) => new("tablet", (int)MathF.Round(Phone.Height * Math.Clamp(width / (float)height, 1.2f, 2.4f)), Phone.Height, Phone.Dpi);

    /// <summary>The device whose screen fills a window of that size best.</summary>
    public static DeviceProfile For(int width, int height) => width > height * 1.1f ? Wide(width, height) : Phone;

    public static DeviceProfile Named(string name) => name switch
    {
        "phone" => Phone,
        "tablet" => Tablet,
        _ => throw new ArgumentException($"There is no device profile '{name}': use phone or tablet."),
    };
}
