/*
 * Ties the lock state of the art in the preview to the open button, the info boxes, the unlocker
 * and the download. OnDisplayed gives the art to the helpers and registers for refreshes; while
 * IsActive is set, Refresh draws button and boxes from the lock type. A click leads to the
 * download for an unlocked art and to the unlocker for a Facebook-locked one. Initialize must run
 * first, as it gives the download manager the button on which it shows progress.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>What a tile offers while it is in the preview: to open its art, or to unlock it.</summary>
public sealed class UIArtTilePreviewStuff : UIRefreshedWithArtAndCollectionUnlockState
{
    [Field] private UIArtTilePreviewMultiButton multiButton = null!;
    [Field] private UIArtTilePreviewInfoBoxes infoBoxes = null!;
    [Field] private UIArtTilePreviewUnlocker unlocker = null!;
    [Field] private UIArtTilePreviewZipFileManager zipFileManager = null!;
    [Field] private Node holder = null!;

    /// <summary>The tile is in the preview.</summary>
    public bool IsActive { get; set; }

    public new void Initialize() => zipFileManager.Initialize(multiButton);

    public void OnDisplayed(IPlayableContentItem art, IPlayableContentCollection collection)
    {
        (_playableContentItem, _collectionInfo) = (art, collection);
        unlocker.OnDisplayed(art);
        zipFileManager.OnDisplayed(art);
        // Asks for a refresh at once, so the art must be set before. As long as IsActive is false,
        // that refresh draws nothing.
        Register(invokeRefreshImmediate: true);
        Milestones.PreviewOpened.LogEvent();
    }

    /// <summary>
    /// Stops only the refreshes. The helpers keep their art, so a running download goes on until
    /// ClearState.
    /// </summary>
    public void OnClosed() => Unregister();

    public override void Refresh()
    {
        if (!IsActive) return;

        multiButton.Refresh(_playableContentItem);
        // Must follow multiButton.Refresh, which turns the open button on for an unlocked art;
        // during a download this turns it off again.
        multiButton.SetDownloadActive(zipFileManager.IsDownloading);
        infoBoxes.Refresh(_playableContentItem);
    }

    public void OnButtonClicked()
    {
        // A running download is not asked about here, because DownloadAndOpenPicture turns a
        // second click away itself.
        if (zipFileManager.IsOpeningArtScene || unlocker.WasAnyAdActivated || !holder.IsActive) return;

        switch (_playableContentItem.GetLockType())
        {
            case ArtLockType.Unlocked: zipFileManager.DownloadAndOpenPicture(); break;
            case ArtLockType.FacebookLocked: unlocker.OnFacebookButton(); break;
            // A click under these locks does nothing and is no error. The film for a cooldown or
            // an ad lock is started through the unlocker's OnWatchAdButton.
            case ArtLockType.Cooldown or ArtLockType.FreemiumLocked or ArtLockType.LockedByAd or ArtLockType.LockedByClaim or ArtLockType.LockedByCoin: break;
            default: OVL.Error("Invalid lock type!"); break;
        }
    }

    /// <summary>
    /// Goes further than OnClosed: the helpers drop their art, and the download manager cancels
    /// what is running.
    /// </summary>
    public void ClearState()
    {
        Unregister();
        unlocker.ClearState();
        zipFileManager.ClearState();
        IsActive = false;
    }
}

/// <summary>The button that opens an art, and turns into a bar while the art is on its way.</summary>
public sealed class UIArtTilePreviewMultiButton : OrvaneSceneObject
{
    private const float SmallestFill = 0.03f;

    [Field] private Color connectionColor = Color.White;
    [Field] private Color noConnectionColor = Color.White;
    [Field] private Image downloadingProgressImage = null!;
    [Field] private Text downloadingProgressText = null!;
    [Field] private Node openButtonObject = null!;
    [Field] private LocalisedLabel openLabel = null!;
    [Field] private Node downloadingObject = null!;
    [Field] private Node noConnectionHolder = null!;
    [Field] private Node downloadingHolder = null!;

    /// <summary>
    /// Kept from the last Refresh, so that SetDownloadActive can bring the button back after a
    /// download without the art, and only for an unlocked one.
    /// </summary>
    private bool canOpenButtonBeActive;

    public void Refresh(IPlayableContentItem art)
    {
        canOpenButtonBeActive = art.GetLockType() == ArtLockType.Unlocked;
        openButtonObject.SetActive(canOpenButtonBeActive);
        // Finished is asked first, so an art that counts as both finished and started gets
        // "Common/open".
        openLabel.Term = art.IsFinished() ? "Common/open" : art.IsStarted() ? "ArtPreview/continue" : "ArtPreview/begin";
    }

    public void SetDownloadActive(bool isActive)
    {
        downloadingObject.SetActive(isActive);
        openButtonObject.SetActive(canOpenButtonBeActive && !isActive);
    }

    public void RefreshDownloadProgress(float progress)
    {
        // Maps 0 to 1 onto 0.03 to 1, so the bar is not empty even at the start. A progress of 0.5
        // fills 0.03 + 0.97 × 0.5 = 0.515, while the text shows 50%.
        downloadingProgressImage.FillAmount = float.Lerp(SmallestFill, 1, Math.Clamp(progress, 0, 1));
        downloadingProgressText.Content = $"{progress * 100:0}%";
    }

    /// <summary>
    /// The two holders are never on together. The bar keeps its fill when the connection is lost
    /// and only changes its colour.
    /// </summary>
    public void SetHasConnection(bool hasConnection)
    {
        downloadingHolder.SetActive(hasConnection);
        noConnectionHolder.SetActive(!hasConnection);
        downloadingProgressImage.Color = hasConnection ? connectionColor : noConnectionColor;
    }
}

/// <summary>Tells in the preview why an art is locked.</summary>
public sealed class UIArtTilePreviewInfoBoxes : OrvaneSceneObject
{
    [Field] private Node infoBoxesHolder = null!;
    [Field] private Node cooldownAndAdsPopupHolder = null!;
    [Field] private Node lockedByLevelPopupHolder = null!;
    [Field] private Node lockedByFacebookHolder = null!;
    [Field] private UIArtPreviewCooldownAndAdsInfoBox cooldownAndAdsInfoBox = null!;

    public enum InfoBoxType
    {
        None = 0,
        CooldownAndAds = 1,
        LockedByLevel = 2,
        LockedByFacebook = 3,
    }

    public void Refresh(IPlayableContentItem art)
    {
        switch (art.GetLockType())
        {
            // The box of the tile's last art must not stay over one that is bought below the preview. When the clock is set back, an
            // open daily picture can wait to be claimed again.
            case ArtLockType.Unlocked or ArtLockType.LockedByClaim or ArtLockType.LockedByCoin or ArtLockType.DailyToClaim:
                SetInfoBox(InfoBoxType.None);
                break;
            case ArtLockType.FreemiumLocked: SetInfoBox(InfoBoxType.LockedByLevel); break;
            case ArtLockType.FacebookLocked: SetInfoBox(InfoBoxType.LockedByFacebook); break;
            case ArtLockType.Cooldown or ArtLockType.LockedByAd:
                // Cooldown and ad lock share one box, which is given the art as well; the other
                // boxes are only switched on.
                SetInfoBox(InfoBoxType.CooldownAndAds);
                cooldownAndAdsInfoBox.Refresh(art);
                break;
            default: OVL.Error("Invalid lock type!"); break;
        }
    }

    /// <summary>
    /// Sets each holder on every call, so the box of an earlier lock type goes off without being
    /// closed first. With None the outer holder goes off too.
    /// </summary>
    public void SetInfoBox(InfoBoxType type)
    {
        infoBoxesHolder.SetActive(type != InfoBoxType.None);
        cooldownAndAdsPopupHolder.SetActive(type == InfoBoxType.CooldownAndAds);
        lockedByLevelPopupHolder.SetActive(type == InfoBoxType.LockedByLevel);
        lockedByFacebookHolder.SetActive(type == InfoBoxType.LockedByFacebook);
    }
}
