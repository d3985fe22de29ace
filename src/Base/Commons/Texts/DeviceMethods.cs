using Orvane.Engine;

namespace Orvane.Commons;

public class DeviceMethods
{
    private const int GroupLength = 8;

    /// <summary>
    /// The id of this device: five groups of eight lower-case digits. It stands for the player until another id is known.
    /// </summary>
    public string GetDeviceID() =>
        string.Join('-', HashMethods.SHA1(Device.Id).ToLowerInvariant().Chunk(GroupLength).Select(group => new string(group)));
}
