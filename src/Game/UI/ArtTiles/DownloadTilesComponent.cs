using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IDownloadTilesComponent : IDisposable
{
    IDownloadTilesController Controller { get; }
    void Initialize(Node parent, Node prefab, IPlayableContentItem artInfo, bool refreshView);
    void ClearState();
}

public interface IDownloadTilesController : IDisposable
{
    void Initialize(IDownloadTilesView view, IPlayableContentItem artInfo, bool refreshView);
    void ApplyPhase(float phase);
    void ClearState();
}

public interface IDownloadTilesView : IDisposable
{
    /// <param name="artInfo">Whose download it shows.</param>
    /// <param name="refreshView">Follows the download; otherwise the art counts as there.</param>
    void Initialize(IPlayableContentItem artInfo, bool refreshView);

    /// <summary>Of the tile's way into the preview.</summary>
    void ApplyPhase(float phase);

    void ClearState();
}

/// <summary>The mark on the tiles of a collection that is kept for offline. It is made once for a tile, and serves all its arts.</summary>
[AutoRegisterComponent]
public sealed class DownloadTilesComponent : OrvaneComponent, IDownloadTilesComponent
{
    private IDownloadTilesView? _view;

    [AutoDispose] public IDownloadTilesController Controller { get; private set; } = null!;

    public void Initialize(Node parent, Node prefab, IPlayableContentItem artInfo, bool refreshView)
    {
        if (_view is null)
        {
            _view = GetDependency<IViewProvider>().Get<IDownloadTilesView>(parent, prefab)!;
            Controller = UsingObjectScope(GetDependency<IControllersProvider>().Create<IDownloadTilesController>);
        }

        Controller.Initialize(_view, artInfo, refreshView);
    }

    public void ClearState() => Controller.ClearState();
}

[AutoRegisterController]
public sealed class DownloadTilesController : OrvaneController, IDownloadTilesController
{
    [AutoDispose] private IDownloadTilesView _view = null!;

    public void Initialize(IDownloadTilesView view, IPlayableContentItem artInfo, bool refreshView) => (_view = view).Initialize(artInfo, refreshView);

    public void ApplyPhase(float phase) => _view.ApplyPhase(phase);

    public void ClearState() => _view.ClearState();
}

/// <summary>Shows whether an art is on its way, has arrived, or could not come.</summary>
public sealed class UIArtDownloadIcons : OrvaneSceneObject, IDownloadTilesView
{
    [Field] private Node downloadingIcon = null!;
    [Field] private Image downloadingProgressCircle = null!;
    [Field] private Node noConnectionIcon = null!;
    [Field] private Node downloadedIcon = null!;
    [Field] private UiGroupAnimation downloadCanvasGroup = null!;

    private IPlayableContentItem? _artInfo;
    private EventSink<string, OfflineModeArtStatus>? _artStateHandler;

    public void Initialize(IPlayableContentItem artInfo, bool refreshView)
    {
        ClearState();
        _artInfo = artInfo;
        Node.SetActive(true);
        ApplyPhase(0);
        downloadedIcon.SetActive(!refreshView);
        if (!refreshView) return;

        _artStateHandler = new(OnArtStateChanged);
        GetDependency<IOfflineContentModeHelper>().OnArtOfflineModeStateChanged.Join(_artStateHandler);
    }

    public void ApplyPhase(float phase) => downloadCanvasGroup.ApplyPhase(1 - phase);

    public void ClearState()
    {
        _artStateHandler?.Dispose();
        (_artStateHandler, _artInfo) = (null, null);
        Show(null);
        Node.SetActive(false);
    }

    protected override void OnDispose()
    {
        _artStateHandler?.Dispose();
        base.OnDispose();
    }

    private void OnArtStateChanged(string artId, OfflineModeArtStatus status)
    {
        if (artId != _artInfo?.Id) return;

        Show(status);
        if (status == OfflineModeArtStatus.DownloadStarted) Async.Run(UpdateProgressCircle);
    }

    private void Show(OfflineModeArtStatus? status)
    {
        StopProgressUpdate();
        downloadingIcon.SetActive(status == OfflineModeArtStatus.DownloadStarted);
        noConnectionIcon.SetActive(status == OfflineModeArtStatus.DownloadFailed);
        downloadedIcon.SetActive(status == OfflineModeArtStatus.DownloadCompleted);
    }

    private void StopProgressUpdate() => Async.CancelAll();

    /// <summary>Once round in each second: nobody knows how far the download is.</summary>
    private async Task UpdateProgressCircle()
    {
        for (var start = GameTime.UnscaledNow; ; await Async.Yield())
            downloadingProgressCircle.FillAmount = (float)((GameTime.UnscaledNow - start) % 1);
    }
}
