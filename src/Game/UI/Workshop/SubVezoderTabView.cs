using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>One of the studio's lists. It follows what the player does.</summary>
public sealed class SubVezoderTabView : UIScreen
{
    [Field] private Node emptyVezoderInfo = null!;
    [Inject] private readonly IUserState _userState = null!;

    private IPlayableContentCollection _contentCollection = null!;
    private List<IPlayableContentItem> _shownArts = [];

    [Field] public VezoderTabType TabType { get; private set; }
    [Field, AutoDispose] public TileList List { get; private set; } = null!;

    public UserActivityCounter UserActivity { get; private set; } = null!;

    public void Initialize(IArtPreviewComponent artPreviewManager)
    {
        Initialize();
        var vezoder = _userState.PlayableContent.Vezoder;
        _contentCollection = TabType switch
        {
            VezoderTabType.Recommended => vezoder.Recommended,
            VezoderTabType.InProgress => vezoder.InProgress,
            VezoderTabType.Finished => vezoder.Finished,
            _ => throw new InvalidOperationException($"The studio has no list of the type {TabType}."),
        };
        _contentCollection.OnChanged += CreateHandler(OnCollectionChanged);
        UserActivity = new UserActivityCounter($"Vezoder_{TabType}");
        List.Initialize(artPreviewManager, collectionOpener: null);
    }

    public override void OnOpened(TransitionReason reason)
    {
        base.OnOpened(reason);
        Display();
        List.RememberPosition($"Vezoder_{TabType}", restore: true);
        UserActivity.Start();
    }

    public override void OnClosed(TransitionReason reason)
    {
        List.ReleaseAll();
        base.OnClosed(reason);
    }

    // Also when the menu goes, for an art.
    protected override void OnDisabled() => UserActivity?.Stop();

    private void OnCollectionChanged()
    {
        if (!IsOpened() || _shownArts.SequenceEqual(_contentCollection.Items)) return;

        // The place from which the open art came is another's now.
        List.ArtPreview.SkipClosingAnimation();
        Display();
    }

    private void Display()
    {
        _shownArts = [.. _contentCollection.Items];
        emptyVezoderInfo.SetActive(_shownArts.Count == 0);
        List.Show(_shownArts.Select(art => TileEntry.Of(art, isBig: false)));
    }
}

/// <summary>Counts how often and how long the player is in one place, across restarts.</summary>
public sealed class UserActivityCounter(string placeName)
{
    private readonly PrefsValue<int> numberOfEntries = new($"{placeName}_NUMBER_OF_ENTRIES_KEY", 0);
    private readonly PrefsValue<int> spendedTime = new($"{placeName}_SPENDED_TIME_KEY", 0);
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
