using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>One of the studio's lists. It follows what the player does.</summary>
public sealed class SubVezoderTabView : UIScreen
{
    [Field] private UISimpleArtsViewSpawner viewSpawner = null!;
    [Field] private UIVezoderTabVisuals visuals = null!;
    [Field] private UIViewScrollInputController scrollInputControl = null!;
    [Field] private VezoderButtonsController vezoderButtonsController = null!;

    [AutoDispose] private ContentItemClickAction _contentItemClickAction = null!;
    private UserActivityCounter? _userActivity;
    private IPlayableContentCollection _contentCollection = null!;
    private List<IPlayableContentItem> _shownArts = [];

    [Field] public VezoderTabType TabType { get; private set; }

    public UISimpleArtsViewSpawner ViewSpawner => viewSpawner;

    public void Initialize(IArtPreviewComponent artPreviewManager, float upPaddingOffset, VezoderContentProviderHelper contentProviderHelper)
    {
        _contentItemClickAction = new(artPreviewManager);
        viewSpawner.Initialize(this, artPreviewManager, upPaddingOffset, _contentItemClickAction);
        scrollInputControl.Initialize($"Vezoder_{TabType}");
        _contentCollection = contentProviderHelper.GetRightContentProvider(TabType);
        _contentCollection.OnChanged += CreateHandler(OnCollectionChanged);
        _userActivity = new($"Vezoder_{TabType}");
        Node.SetActive(false);
        Screen.Changed += FitScreen;
    }

    public UserActivityCounter GetUserActivityInTab() => _userActivity!;

    public void ScrollToLatest() => scrollInputControl.ResetScrollPosition();

    public override void BeforeOpened(TransitionReason reason)
    {
        base.BeforeOpened(reason);
        Display();
        scrollInputControl.BeforeOpened(reason);
        viewSpawner.OnBeforeOpened();
    }

    public override void OnOpened(TransitionReason reason)
    {
        base.OnOpened(reason);
        viewSpawner.OnOpened();
        scrollInputControl.OnOpened(reason);
        _userActivity!.Start();
        if (reason == TransitionReason.ForceChangeTabFromShortcut) vezoderButtonsController.ForceChangeVezoderTab(VezoderTabType.Recommended, reason);
    }

    public override void BeforeClosed(TransitionReason reason) => scrollInputControl.BeforeClosed(reason);

    public override void OnClosed(TransitionReason reason)
    {
        base.OnClosed(reason);
        viewSpawner.OnClosed();
        scrollInputControl.OnClosed(reason);
    }

    // Not only when it is closed, but also when the menu goes, for an art.
    protected override void OnDisabled() => _userActivity?.Stop();

    protected override void OnDestroyed()
    {
        Screen.Changed -= FitScreen;
        base.OnDestroyed();
    }

    private void OnCollectionChanged()
    {
        // Tiles follow their arts by themselves.
        if (IsOpened() && !_shownArts.SequenceEqual(_contentCollection.Items)) LayOutAnew();
    }

    private void FitScreen()
    {
        if (!IsOpened()) return;

        LayOutAnew();
        scrollInputControl.Refresh(TransitionReason.ChangedTab);
    }

    private void LayOutAnew()
    {
        Display();
        viewSpawner.OnBeforeOpened();
        _contentItemClickAction.OnParentLayoutChanged();
    }

    private void Display()
    {
        _shownArts = [.. _contentCollection.Items];
        visuals.Refresh(_contentCollection);
        viewSpawner.Display(_contentCollection, ArtViewType.Vezoder);
    }
}

public sealed class UIVezoderTabVisuals : OrvaneSceneObject
{
    [Field] private Node emptyVezoderInfo = null!;

    public void Refresh(IPlayableContentCollection contentProvider) => emptyVezoderInfo.SetActive(!contentProvider.Items.Any());
}

/// <summary>Opens the preview from a list that may change beneath it.</summary>
public sealed class ContentItemClickAction(IArtPreviewComponent previewManager) : OrvaneObject, IContentItemClickAction
{
    private bool _previewVisible;

    public void Execute(IUIArtTile artTile) => Async.Run(() => Preview(artTile));

    /// <summary>The place from which the open art came is another's now.</summary>
    public void OnParentLayoutChanged()
    {
        if (_previewVisible) previewManager.SkipClosingAnimation();
    }

    private async Task Preview(IUIArtTile tile)
    {
        _previewVisible = true;
        await Async.WaitFor(previewManager.DisplayWithClose(tile, tile.ArtInfo, tile.ArtInfo.Collection, instant: false));
        _previewVisible = false;
    }
}

/// <summary>Counts how often and how long the player is in one place, across restarts.</summary>
public sealed class UserActivityCounter(string placeName)
{
    private const string NUMBER_OF_ENTRIES_KEY_TEMPLATE = "{0}_NUMBER_OF_ENTRIES_KEY";
    private const string SPENDED_TIME_KEY_TEMPLATE = "{0}_SPENDED_TIME_KEY";

    private readonly PrefsValue<int> numberOfEntries = new(string.Format(NUMBER_OF_ENTRIES_KEY_TEMPLATE, placeName), 0);
    private readonly PrefsValue<int> spendedTime = new(string.Format(SPENDED_TIME_KEY_TEMPLATE, placeName), 0);
    private double? startTime;

    public void Start()
    {
        startTime = GameTime.UnscaledNow;
        numberOfEntries.Value++;
    }

    public void Stop()
    {
        if (startTime is { } start) spendedTime.Value += (int)(GameTime.UnscaledNow - start);
        startTime = null;
    }

    public (string PlaceName, int NumberOfEntries, int SpendedTime) GetData() => (placeName, numberOfEntries.Value, spendedTime.Value);

    public void Reset() => numberOfEntries.Value = spendedTime.Value = 0;
}
