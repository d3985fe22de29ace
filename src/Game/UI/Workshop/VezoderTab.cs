using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

public enum VezoderTabType
{
    Recommended = 0,
    InProgress = 1,
    Finished = 2,
    Unknown = 3,
}

/// <summary>The studio: what the player might like, has begun, and has finished.</summary>
[AutoRegisterComponent]
public sealed class VezoderTabComponent() : TabComponent<VezoderTabView>(TabType.Vezoder), IVezoderTabComponent
{
    protected override ITabController CreateController(VezoderTabView view) => new VezoderTabController(view);
}

public sealed class VezoderTabController : TabController
{
    private readonly VezoderTabView _tabView;

    public VezoderTabController(VezoderTabView view) : base(view)
    {
        _tabView = view;
        view.Initialize(ArtPreview);
    }

    protected override void Open(Intent? intent)
    {
        Header.Hide();
        _tabView.Open();
        if (StoredArt is not null) _tabView.OpenArt(StoredArt, instant: true);
    }

    protected override void Close() => _tabView.Close();
}

public sealed class VezoderTabView : UIScreen
{
    private const string LogDateKey = "LastUserActivityInVezoderLogDate_KEY";

    [Field] private List<UIVezoderButton> buttons = [];

    // A list that was never shown has begun but never woken, so its node would not end it.
    [Field, AutoDispose] private List<SubVezoderTabView> vezoderTabs = [];
    [Inject] private readonly IDateProvider _dateProvider = null!;

    // Not made with the component: a template is read before there are preferences.
    private PrefsValue<VezoderTabType> LastOpenedVezoderTab => field ??= new("LAST_OPENED_VEZODER_TAB_KEY", VezoderTabType.Recommended);
    private SubVezoderTabView _activeTab = null!;

    [LogEvent("Vezoder", "UserActivity", ["tab", "numberOfEntries", "spendedTimeInSeconds"])]
    public OrvaneEventSource<string, int, int> OnUserActivityInTabReported { get; set; } = new();

    [LogEvent("Vezoder", "RecommendedArtOpened", ["artId", "categoryId", "recommendedArtSource"])]
    public OrvaneEventSource<string, string, string> OnArtOpenedFromRecommended { get; set; } = new();

    public void Initialize(IArtPreviewComponent artPreviewComponent)
    {
        foreach (var tab in vezoderTabs) tab.Initialize(artPreviewComponent);
        foreach (var button in buttons) button.Get<Button>()!.Clicked.AddListener(() => ChangeActiveSubTab(button.TabType));
        _activeTab = vezoderTabs.Find(tab => tab.TabType == LastOpenedVezoderTab.Value) ?? vezoderTabs[0];
        TryLogUserActivityInVezoder();
    }

    public void Open()
    {
        foreach (var button in buttons) button.SetSelected(button.TabType == _activeTab.TabType);
        _activeTab.OnOpened(TransitionReason.ChangedTab);
    }

    public void Close() => _activeTab.OnClosed(TransitionReason.ChangedTab);

    public void OpenArt(IPlayableContentItem art, bool instant)
    {
        if (_activeTab.TabType == VezoderTabType.Recommended) OnArtOpenedFromRecommended.Invoke(art.Id, art.Collection.Id, "Unknown");
        _activeTab.List.OpenArt(art, instant);
    }

    public void ChangeActiveSubTab(VezoderTabType activeTabType)
    {
        if (activeTabType == _activeTab.TabType) return;

        Close();
        _activeTab = vezoderTabs.First(tab => tab.TabType == activeTabType);
        LastOpenedVezoderTab.Value = activeTabType;
        Open();
    }

    public void TryLogUserActivityInVezoder()
    {
        if (_dateProvider.Now - DateTimeMethods.GetDateWithOldDateAsDefault(LogDateKey) < TimeSpan.FromHours(24)) return;

        foreach (var counter in vezoderTabs.Select(tab => tab.UserActivity))
        {
            var (place, entries, seconds) = counter.GetData();
            OnUserActivityInTabReported.Invoke(place, entries, seconds);
            counter.Reset();
        }

        Preferences.SetText(LogDateKey, _dateProvider.Now.IndependentFormat());
    }
}

/// <summary>One of the three words in the studio's capsule.</summary>
public sealed class UIVezoderButton : OrvaneSceneObject
{
    [Field] private Node background = null!;
    [Field] private Text text = null!;
    [Field] private Image icon = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    [Field] public VezoderTabType TabType { get; private set; }

    public void SetSelected(bool isSelected)
    {
        background.SetActive(isSelected);
        text.Color = icon.Color = isSelected ? Color.White : _themesManager.GetColorByColorPlacement(ColorPlacement.DownBarIconAndDailyIcons);
        text.Weight = isSelected ? 700 : 600;
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnThemeChanged, ColorPlacement.DownBarIconAndDailyIcons);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnThemeChanged(Color color) => SetSelected(background.IsActiveSelf);
}
