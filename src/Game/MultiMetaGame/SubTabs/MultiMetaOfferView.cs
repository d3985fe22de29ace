using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaOfferView : IDisposable
{
    OrvaneEventSource OnActionButtonClicked { get; set; }

    void SetIcon(Optional<Texture> texture);
    void SetAppName(string? applicationName, string? shortName);
    void SetButtonPlacement(string term);
    void SetCoinsAmount(int amount);
    void SetExpAmount(int amount);
    void SetLotusAmount(int amount);
    void EnableGalleryIcon(bool isShown);
    void Deactivate();

    /// <summary>A star and a coin without numbers.</summary>
    void ShowUnknowReward();
}

/// <summary>What a tile calls a game in place of its short name.</summary>
public sealed class ApplicationAlias
{
    [Field] private string _applicationName = "";
    [Field] private string? _alias;

    public string ApplicationName => _applicationName;
    public string? Alias => _alias;
}

public sealed class MultiMetaOfferView : OrvaneSceneObject, IMultiMetaOfferView
{
    [Field] private RawImage icon = null!;
    [Field] private LocalisedLabel _appNameText = null!;
    [Field] private LocalisedLabel _buttonPlacement = null!;
    [Field] private Text _coinsAmount = null!;
    [Field] private Text _expAmount = null!;
    [Field] private Text _lotusAmount = null!;
    [Field] private Node _galleryIcon = null!;
    [Field] private Node _coinObject = null!;
    [Field] private Node _expObject = null!;
    [Field] private Node _lotusObject = null!;
    [Field] private List<ApplicationAlias> _applicationAliases = [];

    public OrvaneEventSource OnActionButtonClicked { get; set; } = new();

    public void OnButtonClicked() => OnActionButtonClicked.Invoke();

    public void SetIcon(Optional<Texture> texture)
    {
        if (texture.TryGetValue(out var picture)) (icon.Texture, icon.Color) = (picture, Color.White);
    }

    public void SetAppName(string? applicationName, string? shortName) =>
        _appNameText.Term = _applicationAliases.Find(alias => alias.ApplicationName == applicationName)?.Alias ?? shortName ?? "";

    public void SetButtonPlacement(string term) => _buttonPlacement.Term = term;

    public void SetCoinsAmount(int amount) => ShowAmount(_coinObject, _coinsAmount, amount);

    public void SetExpAmount(int amount) => ShowAmount(_expObject, _expAmount, amount);

    public void SetLotusAmount(int amount) => ShowAmount(_lotusObject, _lotusAmount, amount);

    public void EnableGalleryIcon(bool isShown) => _galleryIcon.SetActive(isShown);

    public void Deactivate() => Node.SetActive(false);

    public void ShowUnknowReward()
    {
        _expObject.SetActive(true);
        _coinObject.SetActive(true);
        _expAmount.Content = _coinsAmount.Content = "";
    }

    protected override void OnDispose()
    {
        Destroy(Node);
        base.OnDispose();
    }

    private static void ShowAmount(Node group, Text text, int amount)
    {
        group.SetActive(amount >= 1);
        text.Content = amount.AsText();
    }
}

public sealed class MultiMetaOffersView : OrvaneSceneObject
{
    [Field] private Node spawnPoint = null!;
    [Field] private Node allRewqardsClaimedView = null!;

    public Node SpawnPoint => spawnPoint;
    public Node AllRewardsClaimedView => allRewqardsClaimedView;
}

/// <summary>
/// Makes a tile a little narrower than half of the row that it is seen through, so that a third one peeps in at the edge of a
/// phone. On any wider screen they lie two by two, each with its icon beside the words.
/// </summary>
public sealed class OfferViewWidthScaler : OrvaneSceneObject
{
    /// <summary>The template tells the same width to the parts of a tile.</summary>
    private const float NarrowestForPairs = 1200;

    private const float HeightInRow = 456;
    private const float HeightInPairs = 324;

    [Field] private Rectangle? _parentRectangle;
    [Field] private float _widthScale = 0.9f;
    [Field] private Text words = null!;
    [Field] private LayoutGroup rewards = null!;

    protected override void OnEnabled()
    {
        Engine.Screen.Changed += FitScreen;
        // The window may have another shape than when the tile was last in sight.
        FitScreen();
    }

    protected override void OnDisabled() => Engine.Screen.Changed -= FitScreen;

    private void FitScreen() => Async.RunAfterFrame(Fit);

    private void Fit()
    {
        _parentRectangle ??= Node.GetInParents<MultiMetaOffersView>(includeInactive: true)?.Node.Rectangle;
        if (_parentRectangle == null || Node.Parent!.Get<GridGroup>() is not { } tiles) return;

        var isRow = Engine.Screen.Width < NarrowestForPairs;
        tiles.Columns = isRow ? 0 : 2;
        tiles.CellSize = isRow ? new(_parentRectangle.Width * 0.5f * _widthScale, HeightInRow) : new((_parentRectangle.Width - tiles.Spacing.X) / 2, HeightInPairs);
        words.Alignment = rewards.Alignment = isRow ? TextAlignment.Center : TextAlignment.Left;
    }
}
