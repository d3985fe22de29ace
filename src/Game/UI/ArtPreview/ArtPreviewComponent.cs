using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

public enum ArtPreviewAnimationClip
{
    StandardPreview = 0,

    /// <summary>The tile fades where it is.</summary>
    PreviewWithoutArtMovement = 1,
}

/// <summary>What both the component and the controller of the preview can do.</summary>
public interface IArtPreview : IDisposable
{
    /// <summary>Until the tile is back in its list.</summary>
    bool IsAnyArtOpened { get; }

    /// <summary>That of the open preview, or of the last one.</summary>
    IPlayableContentItem? OpenedArt { get; }

    /// <summary>Whether it is open, and whether it opened without animation.</summary>
    OrvaneEventSource<bool, bool> OnArtPreviewOpenStateChanged { get; set; }

    OrvaneEventSource<IUIArtTile, IPlayableContentItem> OnArtPreviewOpened { get; set; }

    /// <summary>The lifted tile was tapped.</summary>
    OrvaneEventSource OnArtPreviewClicked { get; set; }

    void OnClick();
    void CloseInstant();

    /// <summary>At the next close the tile fades, and does not fly back.</summary>
    void SkipClosingAnimation();

    void Close(ArtPreviewAnimationClip clip = ArtPreviewAnimationClip.StandardPreview);
}

public interface IArtPreviewComponent : IArtPreview
{
    Node ArtPreviewHolder { get; }
    void Spawn(Node parent, IStackedBackButton stackedBackButton);

    /// <summary>Does nothing while another art is open.</summary>
    void Display(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant);

    /// <summary>Ends when the preview has closed.</summary>
    Task DisplayWithClose(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant);
}

public interface IArtPreviewController : IArtPreview
{
    void Initialize(IArtPreviewView view, IStackedBackButton stackedBackButton);

    /// <summary>Ends when the preview has closed.</summary>
    Task DisplayAsync(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant);
}

/// <summary>Lifts a tile out of its list and shows it large, with its description and what can be done with it.</summary>
[AutoRegisterComponent]
public sealed class ArtPreviewComponent : OrvaneComponent, IArtPreviewComponent
{
    [AutoDispose] private readonly IArtPreviewController _controller = new UIArtPreviewController();
    [AutoDispose] private IArtPreviewView _view = null!;

    public OrvaneEventSource<bool, bool> OnArtPreviewOpenStateChanged { get; set; } = new();
    public OrvaneEventSource<IUIArtTile, IPlayableContentItem> OnArtPreviewOpened { get; set; } = new();
    public OrvaneEventSource OnArtPreviewClicked { get; set; } = new();
    public bool IsAnyArtOpened => _controller.IsAnyArtOpened;
    public IPlayableContentItem? OpenedArt => _controller.OpenedArt;
    public Node ArtPreviewHolder => _view.ArtPreviewHolder;

    public void Spawn(Node parent, IStackedBackButton stackedBackButton)
    {
        _view = GetDependency<IViewProvider>().Get<IArtPreviewView>(parent, TabPrefabDefinition.Load().uiArtPreviewManagerPrefab)!;
        _controller.Initialize(_view, stackedBackButton);
        _controller.OnArtPreviewOpenStateChanged += CreateHandler<bool, bool>((isOpen, instant) => OnArtPreviewOpenStateChanged.Invoke(isOpen, instant));
        _controller.OnArtPreviewOpened += CreateHandler<IUIArtTile, IPlayableContentItem>((tile, art) => OnArtPreviewOpened.Invoke(tile, art));
        _controller.OnArtPreviewClicked += CreateHandler(OnArtPreviewClicked);
    }

    public void Display(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant) =>
        Async.Run(() => DisplayWithClose(tile, art, collection, instant), allowMultipleInvocations: true);

    public Task DisplayWithClose(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant) =>
        _controller.DisplayAsync(tile, art, collection, instant);

    public void OnClick() => _controller.OnClick();

    public void CloseInstant() => _controller.CloseInstant();

    public void SkipClosingAnimation() => _controller.SkipClosingAnimation();

    public void Close(ArtPreviewAnimationClip clip = ArtPreviewAnimationClip.StandardPreview) => _controller.Close(clip);
}

public sealed class UIArtPreviewController : OrvaneController, IArtPreviewController
{
    [Inject] private readonly ITabsManager _tabsManager = null!;

    private IStackedBackButton _stackedBackButton = null!;
    private IArtPreviewView _view = null!;
    private bool _skipClosingAnimation;

    public bool IsAnyArtOpened { get; private set; }
    public IPlayableContentItem? OpenedArt { get; private set; }
    public OrvaneEventSource<bool, bool> OnArtPreviewOpenStateChanged { get; set; } = new();
    public OrvaneEventSource<IUIArtTile, IPlayableContentItem> OnArtPreviewOpened { get; set; } = new();
    public OrvaneEventSource OnArtPreviewClicked { get; set; } = new();

    /// <summary>In the other tabs the player has come through the collection.</summary>
    public static bool ShouldDisplayShortcut(TabType tabType) => tabType is TabType.Vezoder or TabType.Home;

    public void Initialize(IArtPreviewView view, IStackedBackButton stackedBackButton)
    {
        (_view, _stackedBackButton) = (view, stackedBackButton);
        view.Hide();
        view.Initialize(stackedBackButton);
    }

    public async Task DisplayAsync(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant)
    {
        if (IsAnyArtOpened) return;

        (OpenedArt, IsAnyArtOpened, _skipClosingAnimation) = (art, true, false);
        _stackedBackButton.AddAction(OnBack);
        if (ShouldDisplayShortcut(_tabsManager.CurrentTabType)) _view.DisplayShortcuts(collection, _tabsManager.CurrentTabType);
        else _view.HideShortcuts();
        OnArtPreviewOpenStateChanged.Invoke(true, instant);
        OnArtPreviewOpened.Invoke(tile, art);
        await Async.WaitFor(_view.Display(tile, art, collection, instant));
        IsAnyArtOpened = false;
        OnArtPreviewOpenStateChanged.Invoke(false, false);
    }

    public void Close(ArtPreviewAnimationClip clip = ArtPreviewAnimationClip.StandardPreview)
    {
        if (!IsAnyArtOpened) return;

        _stackedBackButton.RemoveAction(OnBack);
        OnArtPreviewOpenStateChanged.Invoke(false, false);
        _view.Close(clip, _skipClosingAnimation);
    }

    public void CloseInstant()
    {
        if (!IsAnyArtOpened) return;

        _stackedBackButton.RemoveAction(OnBack);
        _view.CloseInstant(_skipClosingAnimation);
    }

    public void OnClick() => OnArtPreviewClicked.Invoke();

    public void SkipClosingAnimation() => _skipClosingAnimation = true;

    private void OnBack() => Close();
}
