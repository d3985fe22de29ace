using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>
/// Shows the preview of an art, as its gameplay draws it. A picture of another size takes the place of the old one without a gap,
/// and where there is none yet, the small one comes before the large.
/// </summary>
public class ArtPreviewAsyncTextureVisuals : AsyncTextureVisualsBase
{
    private const float EMPTY_ART_BACKGROUND_COLOR_LERP_FACTOR = 0.15f;
    private const float EMPTY_ART_LINE_COLOR_LERP_FACTOR = 0.3f;
    private const float LineBrightness = 1.4f;
    private const float FirstRetryDelay = 5;

    [Field] private float miniBackgroundTextureScale = 1.3f;
    [Field] private float normalBackgroundTextureScale = 2.6f;
    private IArtPreviewLoaderFactory? overridingFactory;
    private IPlayableContentItem? art;
    private TextureSize? size;
    private bool isZoomed;
    private float retryDelay = FirstRetryDelay;
    private ArtPreviewSetup? shownSetup;
    private LoadingData? lastLoadingData;

    /// <summary>What is shown or comes first. Its handler is the <see cref="AsyncTextureVisualsBase.ResourceHandler"/>.</summary>
    private PreviewOnItsWay? current;

    /// <summary>Loads meanwhile, and then takes the place of the current one.</summary>
    private PreviewOnItsWay? replacement;

    private readonly record struct LoadingData(string ArtId, TextureSize Size);

    private sealed record PreviewOnItsWay(IArtPreviewLoader Loader, LoadingData Data)
    {
        public AsyncLoadingResourceHandler Handler { get; } = new();
    }

    private TaskPriority TilePriority => isZoomed ? TaskPriority.High : TaskPriority.Normal;

    /// <param name="loaderFactory">Used in place of the gameplay's own.</param>
    public void Initialize(IPlayableContentItem shown, IViewportVisibilityNotificationReceiver? receiver, IArtPreviewLoaderFactory? loaderFactory)
    {
        var isFromElsewhere = loaderFactory != overridingFactory;
        overridingFactory = loaderFactory;
        if (art == shown && ResourceHandler is { } handler)
        {
            // Its list was laid out anew.
            SetVisibilityNotificationReceiver(receiver);
            // What another list has not fetched yet would wait until that one opens again.
            if (isFromElsewhere && (replacement is not null || !handler.StateHandler.IsEnded)) TryLoadTexture(TilePriority, changeImmediately: false, force: true);
            return;
        }

        InitBase();
        Animator = new AsyncTextureVisualsAnimator(LoadingHolder, LoadedHolder);
        Animator.AnimateTo(AsyncTextureVisualsAnimator.State.Loading, skipAnimation: true);
        SetVisibilityNotificationReceiver(receiver);
        art = shown;
        SetBackgroundImagesColor(shown.LoadingColor());
        TryLoadTexture(TilePriority, changeImmediately: true, force: false);
    }

    public void SetSize(TextureSize value)
    {
        if (size == value) return;

        size = value;
        var scale = value == TextureSize.Mini ? miniBackgroundTextureScale : normalBackgroundTextureScale;
        LoadingTextureImage.Uv = new Rect(0.5f - scale / 2, 0.5f - scale / 2, scale, scale);
        TryLoadTexture(TilePriority, changeImmediately: false, force: false);
    }

    /// <summary>Counts from the next load on.</summary>
    public void SetIsZoomed(bool value) => isZoomed = value;

    public void OnPictureProgressCleared(IPlayableContentItem shown)
    {
        art = shown;
        SetBackgroundImagesColor(shown.LoadingColor());
        TryLoadTexture(TilePriority, changeImmediately: true, force: true);
    }

    public void ReloadTexture(bool force) => TryLoadTexture(TilePriority, changeImmediately: true, force);

    /// <summary>Shows a picture in place of the last one, and owns it from now on.</summary>
    public void Show(ArtPreviewSetup setup)
    {
        DestroyShownSetup();
        shownSetup = setup;
        setup.Apply(LoadedTextureImage, skipTheme: false);
    }

    public override void ClearState()
    {
        StopLoading();
        UnloadAndClearResourceHandler();
        SetVisibilityNotificationReceiver(null);
        base.ClearState();
        art = null;
        size = null;
        isZoomed = false;
        retryDelay = FirstRetryDelay;
    }

    public override void UnloadAndClearResourceHandler()
    {
        DestroyShownSetup();
        // A tile that comes back with the same picture has to load it again.
        lastLoadingData = null;
        base.UnloadAndClearResourceHandler();
    }

    protected override void TryRefreshVisuals()
    {
        if (art is not null) SetBackgroundImagesColor(art.LoadingColor());
    }

    protected override void LoadTextureResource(TaskPriority priority) =>
        TryLoadTexture(isZoomed ? TaskPriority.High : priority, changeImmediately: true, force: false);

    /// <summary>A faint tint for an art that nobody has begun, nearer to the art's colour the further the player is.</summary>
    protected override void SetBackgroundImagesColor(Color color)
    {
        var tint = ThemesManager.GetColorByColorPlacement(ColorPlacement.PreviewTint);
        var progress = art is not null && art.IsStarted() ? Math.Clamp(art.NormalizedProgress(), 0, 1) : 0;
        SetBackgroundImagesColor(
            Color.Lerp(tint, color, float.Lerp(EMPTY_ART_BACKGROUND_COLOR_LERP_FACTOR, 1, progress)),
            Color.Lerp(tint, color * LineBrightness, float.Lerp(EMPTY_ART_LINE_COLOR_LERP_FACTOR, 1, progress)));
    }

    protected override void OnDispose()
    {
        StopLoading();
        DestroyShownSetup();
        overridingFactory?.Dispose();
        base.OnDispose();
    }

    private void TryLoadTexture(TaskPriority priority, bool changeImmediately, bool force)
    {
        if (art is not { } shown || size is not { } textureSize || VisibilityReceiver?.Visibility == ViewportVisibility.Invisible) return;

        var data = new LoadingData(shown.Id, textureSize);
        if (!force && lastLoadingData == data)
        {
            (replacement?.Handler ?? ResourceHandler)?.ChangePriority(priority);
            return;
        }

        lastLoadingData = data;
        StopReplacement();
        if (changeImmediately || ResourceHandler is null)
        {
            BecomeCurrent(new(CreateLoader(shown), data with { Size = TextureSize.Mini }));
            Start(current!);
            if (textureSize == TextureSize.Mini) return;
        }

        Start(replacement = new(CreateLoader(shown), data));
    }

    private void BecomeCurrent(PreviewOnItsWay preview)
    {
        var previous = current;
        current = preview;
        OnResourceHandlerChanged(preview.Handler, isTakingTooLong: false);
        // Only now that nobody wants it any more: a loader that is ended may answer at once.
        previous?.Loader.Dispose();
    }

    private void Start(PreviewOnItsWay preview) => Async.Run(() => Load(preview), allowMultipleInvocations: true);

    private IArtPreviewLoader CreateLoader(IPlayableContentItem shown) => UsingObjectScope(() =>
    {
        if (overridingFactory is not null) return overridingFactory.CreateLoader(shown);

        using var factory = CreateUseCase<IArtPreviewLoaderFactory>();
        return factory.CreateLoader(shown);
    });

    private async Task Load(PreviewOnItsWay preview)
    {
        var (handler, data) = (preview.Handler, preview.Data);
        ArtPreviewLoadResult result;
        try
        {
            result = await preview.Loader.LoadPreview(data.Size);
        }
        catch (OperationCanceledException)
        {
            Library.OVL.Info("[ArtPreview] Load cancelled — artId=" + data.ArtId);
            // Not by this tile, which still wants it: the downloads were begun anew.
            if (!handler.WasReleased && this != null && (preview == current || preview == replacement))
            {
                handler.SetFailed();
                RetryLater(handler);
            }

            return;
        }
        // Another program holds the player's work on the art just now: the next try will find it.
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            result = new ArtPreviewLoadResult(false, null, failure.Message);
        }

        if (handler.WasReleased || this == null)
        {
            result.Result?.DestroyOwnedResources();
            return;
        }

        if (!result.Success)
        {
            OVL.Debug("[ArtPreview] Load failed — artId=" + data.ArtId);
            handler.SetFailed();
            RetryLater(handler);
            return;
        }

        Show(result.Result!);
        OVL.Debug("[ArtPreview] Load succeeded — artId=" + data.ArtId);
        handler.SetFinished();
        if (preview != replacement) return;

        replacement = null;
        BecomeCurrent(preview);
    }

    /// <summary>Ever more rarely, for as long as the picture is wanted.</summary>
    private void RetryLater(AsyncLoadingResourceHandler failed)
    {
        Async.RunAfterTime(Retry, retryDelay);
        retryDelay *= 2;

        void Retry()
        {
            if (!failed.WasReleased) TryLoadTexture(TilePriority, changeImmediately: false, force: true);
        }
    }

    /// <summary>What is shown stays.</summary>
    private void StopLoading()
    {
        StopReplacement();
        current?.Loader.Dispose();
        current = null;
    }

    private void StopReplacement()
    {
        replacement?.Handler.Release();
        replacement?.Loader.Dispose();
        replacement = null;
    }

    private void DestroyShownSetup()
    {
        shownSetup?.DestroyOwnedResources();
        shownSetup = null;
    }
}
