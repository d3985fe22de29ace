/*
 * Draws the frame around one offer of a sister game. The controller fills it piece by piece:
 * setting the button's term makes the content visible, a tile is spawned into `SpawnHolder`, and
 * the icon replaces its placeholder when its download ends. The section owns the icon texture and
 * destroys it when disposed.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface ICrossPromoSectionView : ISectionsSpawnHolder
{
    void MoveToTop();
    Task WaitForCrossPromoButtonClick();

    /// <summary>Until this the section takes no room.</summary>
    void ShowActionButton(string term);

    void SetIcon(Optional<Texture> icon);
    void SetApp(ApplicationInfoDto app);
    void SetSectionTerm(string term);
    void SetSectionTermWithParameter(string term, string parameter);
}

/// <summary>A title, a tile, and below it the icon of the sister game beside the button.</summary>
public sealed class CrossPromoSection : OrvaneSceneObject, ICrossPromoSectionView
{
    [Field] private Node content = null!;
    [Field] private Button _crossPromoButton = null!;
    [Field] private LocalisedLabel _buttonText = null!;
    [Field] private LocalisedLabel _sectionTitle = null!;
    [Field] private Node _contentHolder = null!;
    [Field("icon")] private RawImage _sKUIcon = null!;
    [Field] private Text appName = null!;
    [Field] private LocalisedLabel appLine = null!;
    [Field] private Node _loadedIconPreview = null!;
    [Field] private Node _loadingIconPreview = null!;
    private Texture? _iconTexture;

    /// <summary>
    /// Tiles are spawned under this node, which is why the view is also an `ISectionsSpawnHolder`.
    /// </summary>
    public Node SpawnHolder => _contentHolder;

    public void MoveToTop() => Node.MoveToFirst();

    public Task WaitForCrossPromoButtonClick() => Async.WaitFor(_crossPromoButton.Clicked);

    public void ShowActionButton(string term)
    {
        content.SetActive(true);
        _buttonText.Term = term;
    }

    public void SetIcon(Optional<Texture> icon)
    {
        // An empty icon changes nothing, so the loading preview stays.
        if (!icon.TryGetValue(out var texture)) return;

        // The reference is kept beside the image, because `OnDispose` needs it to destroy the
        // texture.
        _sKUIcon.Texture = _iconTexture = texture;
        _loadedIconPreview.SetActive(true);
        _loadingIconPreview.SetActive(false);
    }

    public void SetApp(ApplicationInfoDto app) => (appName.Content, appLine.Term) = (app.GetShownName(), app.LineTerm);

    public void SetSectionTerm(string term) => _sectionTitle.Term = term;

    /// <summary>
    /// Sets the same label as `SetSectionTerm`, then fills its parameter `0`; the section
    /// controller passes the shown name of the sister game here.
    /// </summary>
    public void SetSectionTermWithParameter(string term, string parameter)
    {
        SetSectionTerm(term);
        _sectionTitle.SetParameter("0", parameter);
    }

    protected override void OnDispose()
    {
        // Null when no icon has come, for instance because the offer had no address for it.
        if (_iconTexture != null) Destroy(_iconTexture);
        base.OnDispose();
    }
}
