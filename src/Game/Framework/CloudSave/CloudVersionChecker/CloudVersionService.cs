namespace Orvane.Framework;

/// <summary>The format of the player's record that this version writes. It reads all older ones.</summary>
public interface ICloudVersionChecker
{
    int CurrentCloudVersion { get; }
}

/// <inheritdoc cref="ICloudVersionChecker"/>
[AutoRegister]
public class CloudVersionService : OrvaneObject, ICloudVersionChecker
{
    private const int CURRENT_CLOUD_FORMAT_VERSION = 2;

    public int CurrentCloudVersion => CURRENT_CLOUD_FORMAT_VERSION;
}
