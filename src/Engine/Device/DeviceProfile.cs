namespace Orvane.Engine;

/// <summary>The device that the program believes to run on. Real desktop values would make each window a tablet and fingers too small.</summary>
public sealed record DeviceProfile(string Name, int Width, int Height, float Dpi)
{
    /// <summary>A phone with a short side of 2.7 inches.</summary>
    public static DeviceProfile Phone { get; } = new("phone", 1080, 1920, 400);

    /// <summary>A tablet of 9.7 inches.</summary>
    public static DeviceProfile Tablet { get; } = new("tablet", 1536, 2048, 264);

    public static DeviceProfile Named(string name) => name switch
    {
        "phone" => Phone,
        "tablet" => Tablet,
        _ => throw new ArgumentException($"There is no device profile '{name}': use phone or tablet."),
    };
}
