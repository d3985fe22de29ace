using Orvane.Content;

namespace Orvane.UI;

public interface IVezoderTabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner, TabType tabType);
}

/// <summary>The studio: what the player might like, has begun, and has finished.</summary>
[AutoRegisterComponent]
public sealed class VezoderTabComponent() : TabComponent<IVezoderTabView>(TabType.Vezoder), IVezoderTabComponent
{
    protected override ITabController CreateController(IVezoderTabView view) => CreateController<IVezoderTabController>(view);
}

public interface IVezoderTabController : ITabController<IVezoderTabView>;

[AutoRegisterController]
public sealed class VezoderTabController : TabController<IVezoderTabView>, IVezoderTabController
{
    private VezoderTabPersistence _vezoderTabPersistence = null!;

    [LogEvent("Vezoder", "UserActivity", ["tab", "numberOfEntries", "spendedTimeInSeconds"])]
    public OrvaneEventSource<string, int, int> OnUserActivityInTabsReported { get; set; } = new();

    [LogEvent("Vezoder", "RecommendedArtOpened", ["artId", "categoryId", "recommendedArtSource"])]
    public OrvaneEventSource<string, string, string> OnArtOpenedFromRecommended { get; set; } = new();

    public override void ReactivateTab(Intent? intent)
    {
        Header.Hide();
        View.Reactivate();
        OpenTab(intent);
    }

    protected override void InitializeView()
    {
        _vezoderTabPersistence = new(ArtPreview);
        View.OnUserActivityInTabReported += CreateHandler(OnUserActivityInTabsReported);
        View.OnArtOpenedFromRecommended += CreateHandler(OnArtOpenedFromRecommended);
        View.Initialize(ArtPreview, HeaderSubBar.GetBarHeight());
        View.InitializeSubTabs();
    }

    protected override void Open(Intent? intent)
    {
        if (IsTabOpen) return;

        Header.Hide();
        View.Open();
        _vezoderTabPersistence.Restore(art => View.OpenArt(art, instant: true));
    }

    protected override void Close()
    {
        _vezoderTabPersistence.Store();
        View.Close();
    }
}

/// <summary>Keeps the art whose preview is open while the player is in another tab.</summary>
public sealed class VezoderTabPersistence(IArtPreviewComponent artPreviewComponent)
{
    private IPlayableContentItem? _openedArt;

    public void Store() => _openedArt = artPreviewComponent.IsAnyArtOpened ? artPreviewComponent.OpenedArt : null;

    public void Restore(Action<IPlayableContentItem> openArt)
    {
        if (_openedArt is not null) openArt(_openedArt);
    }

    public void Reactivate() => _openedArt = null;
}
