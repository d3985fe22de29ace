namespace Orvane.BusinessLogic;

/// <summary>The collection that the current seasonal event brings.</summary>
public interface IGameEventGalleryInfo
{
    /// <summary>Empty without an event.</summary>
    string EventGalleryID { get; }

    DateTime GalleryUnlockDate { get; }
    bool ShouldGalleryBeVisible { get; }
}
