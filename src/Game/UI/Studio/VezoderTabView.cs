using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI;

public enum VezoderTabType
{
    Recommended = 0,
    InProgress = 1,
    Finished = 2,
    Unknown = 3,
}

public interface IVezoderTabView
{
    /// <summary>The list's name, how often it was opened, and for how many seconds.</summary>
    OrvaneEventSource<string, int, int> OnUserActivityInTabReported { get; set; }

    /// <summary>The ids of art and collection, and why it was recommended.</summary>
    OrvaneEventSource<string, string, string> OnArtOpenedFromRecommended { get; set; }

    void Initialize(IArtPreviewComponent artPreviewComponent, float headerBarHeight);
    void InitializeSubTabs();
    void Open();
    void Reactivate();
    void Close();
    void OpenArt(IPlayableContentItem art, bool instant);
}

/// <summary>The studio's three lists, of which one is shown.</summary>
public sealed class VezoderTabView : UIScreen, IVezoderTabView
{
    private const string LogDateKey = "LastUserActivityInVezoderLogDate_KEY";
    private const TransitionReason Reason = TransitionReason.ChangedTab;

    [Field] private VezoderButtonsController buttonsController = null!;
    [Field] private VezoderContentProviderHelper contentProviderHelper = null!;
    [Field] private List<SubVezoderTabView> vezoderTabs = [];
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly ITabsPersistence _tabsPersistence = null!;

    private SubVezoderTabView _activeTab = null!;
    private IArtPreviewComponent _artPreviewComponent = null!;

    public OrvaneEventSource<string, int, int> OnUserActivityInTabReported { get; set; } = new();
    public OrvaneEventSource<string, string, string> OnArtOpenedFromRecommended { get; set; } = new();

    private static DateTime LastUserActivityInVezoderLogDate
    {
        get => DateTimeMethods.GetDateWithOldDateAsDefault(LogDateKey);
        set => Preferences.SetText(LogDateKey, value.IndependentFormat());
    }

    // Not made with the component: a template is read before there are preferences.
    private PrefsValue<VezoderTabType> LastOpenedVezoderTab => field ??= new("LAST_OPENED_VEZODER_TAB_KEY", VezoderTabType.Recommended);

    public void Initialize(IArtPreviewComponent artPreviewComponent, float headerBarHeight)
    {
        _artPreviewComponent = artPreviewComponent;
        foreach (var tab in vezoderTabs) tab.Initialize(artPreviewComponent, headerBarHeight, contentProviderHelper);
        TryLogUserActivityInVezoder();
    }

    public void InitializeSubTabs()
    {
        if (_tabsPersistence.ArtLeftOpen is not null) LastOpenedVezoderTab.Value = VezoderTabType.InProgress;
        var last = LastOpenedVezoderTab.Value;
        // Whoever has finished all that was begun would come back to an empty page.
        if (last == VezoderTabType.InProgress && !contentProviderHelper.GetRightContentProvider(last).Items.Any()) last = VezoderTabType.Recommended;
        _activeTab = Find(last) ?? Find(VezoderTabType.Recommended)!;
        buttonsController.Initialize(_activeTab.TabType, _artPreviewComponent);
        buttonsController.OnChangeTabButtonAction += CreateHandler<VezoderTabType, TransitionReason>(OnChangeSubTabButton);
    }

    public void Open()
    {
        BeforeOpened(Reason);
        _activeTab.BeforeOpened(Reason);
        buttonsController.OnVezoderViewChanged(isOpen: true);
        OnOpened(Reason);
        _activeTab.OnOpened(Reason);
        if (_tabsPersistence.ArtLeftOpen is not null) _activeTab.ScrollToLatest();
    }

    public void Reactivate() => _artPreviewComponent.Close();

    public void Close()
    {
        _activeTab.BeforeClosed(Reason);
        OnClosed(Reason);
        buttonsController.OnVezoderViewChanged(isOpen: false);
        _activeTab.OnClosed(Reason);
        _artPreviewComponent.CloseInstant();
    }

    public void OpenArt(IPlayableContentItem art, bool instant)
    {
        if (_activeTab.TabType == VezoderTabType.Recommended) OnArtOpenedFromRecommended.Invoke(art.Id, art.Collection.Id, "Unknown");
        if (_activeTab.ViewSpawner.GetArtTile(art)?.ArtTile is { } tile) _artPreviewComponent.Display(tile, art, art.Collection, instant);
    }

    public void OnChangeSubTabButton(VezoderTabType type, TransitionReason reason) => ChangeActiveSubTab(type, reason);

    public void ChangeActiveSubTab(VezoderTabType activeTabType, TransitionReason reason)
    {
        if (activeTabType == _activeTab.TabType) return;

        _activeTab.BeforeClosed(reason);
        _activeTab.OnClosed(reason);
        _activeTab = Find(activeTabType)!;
        LastOpenedVezoderTab.Value = activeTabType;
        _activeTab.BeforeOpened(reason);
        _activeTab.OnOpened(reason);
    }

    public void TryLogUserActivityInVezoder()
    {
        if (_dateProvider.Now.IsWithin(TimeSpan.FromHours(24), of: LastUserActivityInVezoderLogDate)) return;

        foreach (var counter in vezoderTabs.Select(tab => tab.GetUserActivityInTab()))
        {
            var (place, entries, seconds) = counter.GetData();
            OnUserActivityInTabReported.Invoke(place, entries, seconds);
            counter.Reset();
        }

        LastUserActivityInVezoderLogDate = _dateProvider.Now;
    }

    private SubVezoderTabView? Find(VezoderTabType type) => vezoderTabs.Find(tab => tab.TabType == type);
}

/// <summary>Knows which arts belong on which of the studio's lists.</summary>
public sealed class VezoderContentProviderHelper : OrvaneSceneObject
{
    [Inject] private readonly IUserState _userState = null!;

    public IPlayableContentCollection GetRightContentProvider(VezoderTabType tabType) => tabType switch
    {
        VezoderTabType.Recommended => _userState.PlayableContent.Vezoder.Recommended,
        VezoderTabType.InProgress => _userState.PlayableContent.Vezoder.InProgress,
        VezoderTabType.Finished => _userState.PlayableContent.Vezoder.Finished,
        _ => throw new NotSupportedException("VezoderContentProviderHelper. GetRightContentProvider. Unsuported tabType"),
    };
}
