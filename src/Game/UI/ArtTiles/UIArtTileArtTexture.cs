/*
 * Shows an art's picture on a tile and chooses the size in which it is asked for. Initialize hands
 * the art, the visibility receiver and the optional loader factory to
 * artPreviewAsyncTextureVisuals, and SetIsPreview then switches zoom, receiver and size.
 * ForceLoadTexture takes another way: its own loader fetches the normal size, and Load shows the
 * result directly. Initialize must come before ForceLoadTexture, which needs the art.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IUIArtTileArtTexture
{
    void ForceLoadTexture(Action? onLoaded = null);
    void ForgetPicture();
    RawImage LoadedTextureRawImage { get; }
}

/// <summary>The picture on a tile: small in a small slot, and sharp in a big one or in the preview.</summary>
public sealed class UIArtTileArtTexture : OrvaneSceneObject, IUIArtTileArtTexture
{
    [Field] private ArtPreviewAsyncTextureVisuals artPreviewAsyncTextureVisuals = null!;

    /// <summary>
    /// Also marks the newest request: Load compares its own loader with this one to see whether its
    /// result is still wanted.
    /// </summary>
    [AutoDispose] private IArtPreviewLoader? _currentLoader;
    private IArtPreviewLoaderFactory? _overrideFactory;
    private IViewportVisibilityNotificationReceiver? receiver;
    private IPlayableContentItem? artInfo;
    private bool isBig;
    private bool isZoomedIn;
    /// <summary>
    /// Null after ClearState, so that the next art's size is passed on even when it equals the last
    /// one.
    /// </summary>
    private TextureSize? lastTextureSize;
    private float? lastProgress;

    /// <summary>From which the picture came. Both stay when the tile is let go of.</summary>
    private string? lastBoards;

    public RawImage LoadedTextureRawImage => artPreviewAsyncTextureVisuals.LoadedTextureImage;

    public void Initialize(
        ArtSpawnInfo spawnInfo, IPlayableContentItem art, IViewportVisibilityNotificationReceiver receiver, IArtPreviewLoaderFactory? overrideFactory)
    {
        isBig = spawnInfo.IsBig;
        artInfo = art;
        this.receiver = receiver;
        _overrideFactory = overrideFactory;
        artPreviewAsyncTextureVisuals.Initialize(art, receiver, overrideFactory);
        TryRefreshSize();
    }

    public void SetIsPreview(bool isPreview)
    {
        isZoomedIn = isPreview;
        artPreviewAsyncTextureVisuals.SetIsZoomed(isPreview);

        // In the preview the picture is seen, whatever becomes of its slot.
        artPreviewAsyncTextureVisuals.SetVisibilityNotificationReceiver(isPreview ? null : receiver);
        TryRefreshSize();
        // Comes after the size is set, so that the reload runs with the normal size.
        if (isPreview) artPreviewAsyncTextureVisuals.ReloadTexture(force: false);
    }

    public void RefreshOnArtUnlockStateChanged(IPlayableContentItem? art)
    {
        if (art is null) return;

        var progress = art.NormalizedProgress();
        var isOfSomebodyElse = lastBoards is { } last && last != PlayerBoards.Folder;
        // Progress going from 0.4 to 0 clears the picture. After ClearState the last progress is
        // null, and null > 0 is false, so a fresh art at 0 does not; a changed boards folder still
        // does.
        if (lastProgress > 0 && progress == 0 || isOfSomebodyElse) artPreviewAsyncTextureVisuals.OnPictureProgressCleared(art);
        (lastProgress, lastBoards) = (progress, PlayerBoards.Folder);
    }

    public void ForceLoadTexture(Action? onLoaded = null)
    {
        _currentLoader?.Dispose();
        using var ownFactory = _overrideFactory is null ? CreateUseCase<IArtPreviewLoaderFactory>() : null;
        var loader = _currentLoader = (_overrideFactory ?? ownFactory!).CreateLoader(artInfo!);
        Async.Run(() => Load(loader, onLoaded), allowMultipleInvocations: true);
    }

    public void ForgetPicture() => artPreviewAsyncTextureVisuals.ClearState();

    /// <summary>The picture stays.</summary>
    public void ClearState()
    {
        _currentLoader?.Dispose();
        artPreviewAsyncTextureVisuals.SetVisibilityNotificationReceiver(null);
        _currentLoader = null;
        receiver = null;
        artInfo = null;
        lastProgress = null;
        lastTextureSize = null;
        isBig = isZoomedIn = false;
    }

    private void TryRefreshSize()
    {
        var size = isBig || isZoomedIn ? TextureSize.Normal : TextureSize.Mini;
        // A big slot is Normal in the list and in the preview, so nothing is passed on; a small
        // one goes from Mini to Normal and back.
        if (size == lastTextureSize) return;

        lastTextureSize = size;
        artPreviewAsyncTextureVisuals.SetSize(size);
    }

    private async Task Load(IArtPreviewLoader loader, Action? onLoaded)
    {
        var result = await Async.WaitFor(loader.LoadPreview(TextureSize.Normal));
        // A newer request or ClearState has replaced the loader during the wait, or the load
        // failed. A picture that will not be shown is released here, and onLoaded is not called.
        if (loader != _currentLoader || !result.Success)
        {
            result.Result?.DestroyOwnedResources();
            return;
        }

        artPreviewAsyncTextureVisuals.Show(result.Result!);
        onLoaded?.Invoke();
    }
}
