using Orvane.Engine;

namespace Orvane.Content;

public enum OfflineModeArtStatus
{
    DownloadStarted = 0,
    DownloadCompleted = 1,
    DownloadFailed = 2,
}

/// <summary>Knows which collections the player keeps on the device, to play them without a connection.</summary>
public interface IOfflineContentModeHelper
{
    /// <summary>With the collection's id.</summary>
    OrvaneEventSource<string> OnCollectionAvailableInOfflineModeChanged { get; set; }

    /// <summary>With the art's id.</summary>
    OrvaneEventSource<string, OfflineModeArtStatus> OnArtOfflineModeStateChanged { get; set; }

    bool IsCollectionAvailableInOfflineMode(string collectionId);
    void SetCollectionAvailableInOfflineMode(string collectionId, bool value);
    void OnArtStatusChanged(string artId, OfflineModeArtStatus status);
}

/// <inheritdoc cref="IOfflineContentModeHelper"/>
public class OfflineContentModeHelper : OrvaneObject, IOfflineContentModeHelper
{
    private const string IsAvailableInOfflineMode_KEY_ = "IsAvailableInOfflineMode_KEY_";

    public OrvaneEventSource<string> OnCollectionAvailableInOfflineModeChanged { get; set; } = new();
    public OrvaneEventSource<string, OfflineModeArtStatus> OnArtOfflineModeStateChanged { get; set; } = new();

    public bool IsCollectionAvailableInOfflineMode(string collectionId) => Preferences.GetInt(IsAvailableInOfflineMode_KEY_ + collectionId) != 0;

    public void SetCollectionAvailableInOfflineMode(string collectionId, bool value)
    {
        Preferences.SetInt(IsAvailableInOfflineMode_KEY_ + collectionId, value ? 1 : 0);
        OnCollectionAvailableInOfflineModeChanged.Invoke(collectionId);
    }

    public void OnArtStatusChanged(string artId, OfflineModeArtStatus status) => OnArtOfflineModeStateChanged.Invoke(artId, status);
}
