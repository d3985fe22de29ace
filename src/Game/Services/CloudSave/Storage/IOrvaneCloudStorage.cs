namespace Orvane.Services;

/// <summary>One player's place in the cloud. What the network or the server does is a status, never an exception.</summary>
public interface IOrvaneCloudStorage : IDisposable
{
    /// <summary>The version that the next save builds on.</summary>
    string? CurrentSaveVersion { get; }

    Task<OrvaneCloudLoadResult> Load();

    Task<OrvaneCloudSaveResult> Save(string data);

    /// <summary>The cloud's record was not taken in: the next load brings it again, and no save goes over it.</summary>
    void ForgetVersion();
}
