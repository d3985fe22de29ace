namespace Orvane.Services;

/// <param name="Success">Whether there is something to merge.</param>
/// <param name="PlayerId">Whose record it is.</param>
/// <param name="Data">The record.</param>
public readonly record struct LoadResult(bool Success, string PlayerId, CloudDataToMerge Data);

public enum SaveResult
{
    Success = 0,
    Fail = 1,
}

/// <summary>Is given the record that the cloud holds in place of the expected one.</summary>
public delegate void OnConflictOccuredDelegate(string cloudData);

/// <summary>The cloud, as its manager sees it.</summary>
public interface ICloud : IDisposable
{
    /// <summary>With the new player's id.</summary>
    OrvaneEventSource<string> OnAccountChanged { get; set; }

    Task<bool> InitializeAndAuthenticate();

    Task<LoadResult> Load();

    Task<SaveResult> Save(string data, OnConflictOccuredDelegate onConflictOccured);

    /// <inheritdoc cref="IOrvaneCloudStorage.ForgetVersion"/>
    void ForgetVersion();
}

public interface ICloudFactory
{
    ICloud Create();
}

[AutoRegister]
public class CloudFactory : OrvaneObject, ICloudFactory
{
    public ICloud Create() => UsingObjectScope(() => new NewOrvaneCloud());
}
