namespace Orvane.Framework;

/// <summary>What the rest of the program sees of cloud saving.</summary>
public interface ICloudStatus
{
    /// <summary>The cloud's record has replaced the local one.</summary>
    OrvaneEventSource OnCloudDataChanged { get; set; }
}
