using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>Shows the cover of a collection. Without a connection it says so, and tries again ever more rarely.</summary>
public class CollectionPreviewAsyncTextureVisuals : AsyncTextureVisualsBase
{
    private const float FirstRetryDelay = 5;
    private const float SecondsUntilTooLong = 5;

    // The picture is still drawn in the frame in which it is taken away.
    private const float DestroyDelay = 0.01f;

    [Field] private Group noConnectionHolder = null!;
    [Field] private Image noConnectionIconBackground = null!;
    private ICollectionPreviewPathProvider pathProvider = null!;
    private ITextureResolutionChooser resolutionChooser = null!;
    private ICollectionPreviewImageExtensionProvider imageExtension = null!;
    private CancellationTokenSource? loadCts;
    private bool isLoadingComplete;
    private int retryCount;

    public Rectangle NoConnectionHolder => noConnectionHolder.Rectangle;
    protected IContentImageLoader ContentImageLoader { get; private set; } = null!;
    protected IContentBucketProvider BucketProvider { get; private set; } = null!;
    protected IPlayableContentCollection? Collection { get; private set; }

    /// <summary>Ends with the load that runs; none while nothing is loaded.</summary>
    protected CancellationToken LoadToken => loadCts?.Token ?? default;

    protected bool IsBeingDestroyed { get; private set; }

    public void Initialize(IViewportVisibilityNotificationReceiver? receiver)
    {
        UsingObjectScope(() =>
        {
            ContentImageLoader = CreateUseCase<IContentImageLoader>();
            pathProvider = CreateUseCase<ICollectionPreviewPathProvider>();
            resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
        });
        BucketProvider = GetDependency<IContentBucketProvider>();
        imageExtension = GetDependency<ICollectionPreviewImageExtensionProvider>();
        SetVisibilityNotificationReceiver(receiver);
        InitBase();
        Animator = new AsyncTextureVisualsAnimator(LoadingHolder, LoadedHolder, noConnectionHolder);
        Animator.AnimateTo(AsyncTextureVisualsAnimator.State.Loading, skipAnimation: true);
    }

    public void Refresh(IPlayableContentCollection shown)
    {
        UnloadAndClear();
        Collection = shown;
        TryRefreshVisuals();
        LoadTextureResource(TaskPriority.Normal);
    }

    public void UnloadAndClear()
    {
        Collection = null;
        isLoadingComplete = true;
        UnloadAndClearResourceHandler();
    }

    public override void UnloadAndClearResourceHandler()
    {
        CancelLoad();
        var texture = LoadedTextureImage.Texture;
        LoadedTextureImage.Texture = null;
        LoadedTextureImage.SharedMaterial = null;
        Async.CancelAll();
        Animator?.AnimateTo(AsyncTextureVisualsAnimator.State.Loading, skipAnimation: true);
        if (IsBeingDestroyed) DestroyNow(texture);
        else Destroy(texture, DestroyDelay);
    }

    protected override void LoadTextureResource(TaskPriority priority)
    {
        if (Collection is null || loadCts is not null || VisibilityReceiver?.Visibility == ViewportVisibility.Invisible) return;

        retryCount = 0;
        StartLoad();
    }

    protected override void TryRefreshVisuals()
    {
        if (Collection is null) return;

        var color = Collection.LoadingColor();
        noConnectionIconBackground.Color = color;
        SetBackgroundImagesColor(color);
    }

    protected virtual ImageLoadRequest CreateImageLoadRequest() => ImageLoadRequest.FromParts(
        BucketProvider.GetRemoteBucketURL(), pathProvider.Get(Collection!.Id, resolutionChooser.GetBestResolutionForDevice()), imageExtension.Extension);

    protected virtual void SetLoaderImage(Texture texture)
    {
        var previous = LoadedTextureImage.Texture;
        LoadedTextureImage.Texture = texture;
        Destroy(previous, DestroyDelay);
    }

    protected override void OnDestroyed()
    {
        IsBeingDestroyed = true;
        if (IsInitialized) UnloadAndClearResourceHandler();
        base.OnDestroyed();
    }

    protected override void OnDispose()
    {
        if (IsInitialized)
        {
            ContentImageLoader.Dispose();
            pathProvider.Dispose();
            resolutionChooser.Dispose();
        }

        base.OnDispose();
    }

    private void StartLoad()
    {
        isLoadingComplete = false;
        CancelLoad();
        loadCts = new CancellationTokenSource();
        var token = loadCts.Token;
        Async.Run(ShowWhenTooLong, allowMultipleInvocations: true);
        Async.Run(() => Load(token), allowMultipleInvocations: true);
    }

    private async Task ShowWhenTooLong()
    {
        await Async.Delay(SecondsUntilTooLong);
        if (!isLoadingComplete) AnimateBasedOnNewState(ResourceProvisionTaskState.Downloading, skipAnimation: false, isTakingTooLong: true);
    }

    private async Task Load(CancellationToken token)
    {
        Optional<Texture> cover;
        try
        {
            cover = await ContentImageLoader.Load(CreateImageLoadRequest(), priority: 0, token);
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            return;
        }
        // Also a download that hung until others gave it up.
        catch (Exception exception)
        {
            OVL.Error($"Failed loading collection image. CollectionId: {Collection?.Id ?? "unknown"}. Attempt {retryCount + 1}. Error: {exception.Message}");
            ScheduleRetry();
            return;
        }

        if (token.IsCancellationRequested)
        {
            Destroy(cover.GetValueOrDefault());
        }
        else if (cover.TryGetValue(out var texture))
        {
            isLoadingComplete = true;
            Async.CancelAll();
            SetLoaderImage(texture);
            AnimateBasedOnNewState(ResourceProvisionTaskState.Finished, skipAnimation: false, isTakingTooLong: false);
        }
        else
        {
            OVL.Error($"No image returned for collection {Collection?.Id ?? "unknown"}. Attempt {retryCount + 1}");
            ScheduleRetry();
        }
    }

    private void ScheduleRetry()
    {
        // Before the wait begins: it would end with all the others.
        Async.CancelAll();
        Animator!.AnimateTo(AsyncTextureVisualsAnimator.State.NoConnection, skipAnimation: false);
        Async.RunAfterTime(StartLoad, FirstRetryDelay * MathF.Pow(2, retryCount++));
    }

    private void CancelLoad()
    {
        loadCts?.Cancel();
        loadCts?.Dispose();
        loadCts = null;
    }
}
