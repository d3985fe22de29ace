using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IArtPreviewView : IDisposable
{
    Node ArtPreviewHolder { get; }
    void Hide();
    void DisplayShortcuts(IPlayableContentCollection collection, TabType currentTab);
    void HideShortcuts();

    /// <summary>Ends when the tile is back in its list.</summary>
    Task Display(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant);

    void Initialize(IStackedBackButton stackedBackButton);
    void Close(ArtPreviewAnimationClip clip, bool skipClosingAnimation);
    void CloseInstant(bool skipClosingAnimation);
}

/// <summary>The panel into which a tile is lifted.</summary>
public sealed class ArtPreviewView : OrvaneSceneObject, IArtPreviewView
{
    [Field] private UIArtPreviewAnimator animator = null!;
    [Field] private UIArtPreviewBottomButtonsController _artPreviewBottomButtonsController = null!;
    [Field] private UIArtPreviewDescription artPreviewDescription = null!;
    [Field] private UIArtPreviewClearArtAnimation _clearAnimation = null!;
    [Field] private UICollectionShortcutInArtPreview categoryShortcutInArtPreview = null!;
    [Field] private LocalisedLabel title = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;

    private ArtColorsTuneUpView? _artColorsTuneUpView;
    private IStackedBackButton _stackedBackButton = null!;
    private AsyncTrigger _asyncTrigger = new();
    private IUIArtTile? _artTile;
    private Node? _artTileHolder;
    private bool _isClosing;
    private float _cacheRoundness;

    [Field] public Node ArtPreviewHolder { get; private set; } = null!;

    private Material? TileMaterial => _artTile!.Visuals.ArtTexture.LoadedTextureRawImage.SharedMaterial;

    public void Initialize(IStackedBackButton stackedBackButton)
    {
        _stackedBackButton = stackedBackButton;
        animator.Initialize(OnArtFullyClosed);
        _artPreviewBottomButtonsController.Initialize();
        _artPreviewBottomButtonsController.OnArtReset += CreateHandler(ShowAnew);
        categoryShortcutInArtPreview.Initialize(stackedBackButton);
    }

    public void Hide() => Node.SetActive(false);

    public void DisplayShortcuts(IPlayableContentCollection collection, TabType currentTab) => categoryShortcutInArtPreview.Display(collection, currentTab);

    public void HideShortcuts() => categoryShortcutInArtPreview.Hide();

    public void ActivateColorTuning(ArtColorsTuneUpView view)
    {
        _artColorsTuneUpView = view;
        if (_artTile is not null) view.Show(_artTile);
    }

    public Task Display(IUIArtTile tile, IPlayableContentItem art, IPlayableContentCollection collection, bool instant)
    {
        _artTile = tile;
        _artTileHolder = tile.Transform.Node.Parent;
        _asyncTrigger = new AsyncTrigger();
        _isClosing = false;
        Node.SetActive(true);
        tile.Borrow();
        tile.SetIsPreview(true);
        animator.Show(tile, ArtPreviewHolder, ArtPreviewAnimationClip.StandardPreview);

        if (collection.IsDaily()) LocalizationHelper.SetDayTerm(title, art.ReleaseDate(), isShort: false);
        else LocalizationHelper.SetCollectionTitleTerm(title, collection);
        _artPreviewBottomButtonsController.OnDisplayed(art, collection);
        artPreviewDescription.OnDisplayed(art);
        _clearAnimation.OnDisplayed(tile.Transform);
        _cacheRoundness = ArtPreviewVisualOverride.Current.ApplyPreviewRoundnessOverride(TileMaterial, collection.IsDaily(), _deviceTypeConfig.IsTablet);
        if (instant) animator.Skip();
        if (_artColorsTuneUpView != null) _artColorsTuneUpView.Show(tile);
        return Async.WaitFor(_asyncTrigger);
    }

    public void OnCloseButton()
    {
        if (!_isClosing) _stackedBackButton.OnButton();
    }

    public void Close(ArtPreviewAnimationClip clip, bool skipClosingAnimation)
    {
        if (_isClosing || _artTile is null) return;

        _isClosing = true;
        _clearAnimation.Stop();
        _stackedBackButton.AddTransparentAction(SkipClosing);
        Input.LetPressesWaitFor(Node);
        if (_cacheRoundness > 0) ArtPreviewVisualOverride.Current.RestorePreviewRoundness(TileMaterial, _cacheRoundness);

        // The list may have changed meanwhile, and left the tile no place to fly to.
        var fades = skipClosingAnimation || _artTileHolder == null;
        animator.OnClosed(fades ? ArtPreviewAnimationClip.PreviewWithoutArtMovement : clip, _artTileHolder);
    }

    public void CloseInstant(bool skipClosingAnimation)
    {
        Close(ArtPreviewAnimationClip.StandardPreview, skipClosingAnimation);
        SkipClosing();
    }

    public void SkipClosing() => animator.Skip();

    public void OnArtFullyClosed()
    {
        if (_artTile is not { } tile) return;

        (_artTile, _isClosing) = (null, false);
        _stackedBackButton.RemoveTransparentAction(SkipClosing);
        _artPreviewBottomButtonsController.OnClosed();
        if (_artTileHolder != null) tile.Transform.Node.SetParent(_artTileHolder);
        animator.RestoreTile();
        tile.SetIsPreview(false);
        tile.ReturnToPool();
        Hide();
        _asyncTrigger.Invoke();
    }

    private void ShowAnew()
    {
        _artTile?.SetIsPreview(false);
        _artTile?.SetIsPreview(true);
    }
}

public sealed class UIArtPreviewDescription : OrvaneSceneObject
{
    [Field] private Text descriptionText = null!;
    [Field] private LocalisedLabel localizeComp = null!;

    /// <summary>Daily arts share the words of their weekday. Any other art without a description shows none.</summary>
    public void OnDisplayed(IPlayableContentItem art)
    {
        var term = LocalizationHelper.IsArtDescriptionAvailable(Terms.Language, art.Id) ? LocalizationTermsHelper.GetTermForArt(art.Id)
            : art.Collection.IsDaily() ? $"ArtPreview/{art.ReleaseDate().DayOfWeek}"
            : null;
        if (term is not null) localizeComp.Term = term;
        descriptionText.Node.SetActive(term is not null);
    }

    public Text GetTextComponent() => descriptionText;
}
