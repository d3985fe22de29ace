namespace Orvane.Framework;

/// <summary>Takes the player's experiment from the cloud record.</summary>
public interface INormalExperimentCloudConnector : IDisposable
{
    void Connect();
}

/// <summary>Reports when the cloud record was neither saved nor loaded, and why.</summary>
public interface ICloudSkippedActionsReporter : IDisposable
{
    void StartReporting();
}
