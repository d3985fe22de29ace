/*
 * Shows the cover of a collection on a gradient, together with the sister game's logo. The
 * component connects the spawned view to the controller; `Show` then starts both downloads, and
 * each result goes to the view by itself. `CollectionSection` adds only the cover image, since
 * logo, placeholders, gradient and the disposal of textures come from its base classes.
 */
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>The tile with a collection that a sister game gives away.</summary>
public interface IGalleryTileOfferComponent : IDisposable
{
    void Initialize(ISectionsSpawner sectionsSpawner);
    IGalleryTileOfferController Controller { get; }
}

public interface IGalleryTileOfferController : IDisposable
{
    void Initialize(IGalleryTileOfferView view);
    void Show(string? logoUrl, string galleryUrl, GradientColors gradientColors);
}

public interface IGalleryTileOfferView
{
    void SetLogo(Optional<Texture> logo);
    void SetCollection(Optional<Texture> cover);
    void SetGradient(GradientColors colors);
}

/// <inheritdoc cref="IGalleryTileOfferComponent"/>
[AutoRegisterComponent]
public class GalleryTileOfferComponent()
    : SectionComponent<IGalleryTileOfferView, IGalleryTileOfferController>("Prefabs/Popups/GalleryTileOffer"), IGalleryTileOfferComponent
{
    /// <summary>
    /// Without this the controller's `tile` is null and `Show` fails.
    /// </summary>
    protected override void Connect(IGalleryTileOfferView view) => Controller.Initialize(view);
}

[AutoRegisterController]
public class GalleryTileOfferController : OfferPicturesController, IGalleryTileOfferController
{
    private IGalleryTileOfferView tile = null!;

    public void Initialize(IGalleryTileOfferView view) => tile = view;

    /// <summary>
    /// Neither download is awaited, so the cover may come before the logo, and the gradient is
    /// there before both when they take any time.
    /// </summary>
    public void Show(string? logoUrl, string galleryUrl, GradientColors gradientColors)
    {
        Download(logoUrl, tile.SetLogo);
        Download(galleryUrl, tile.SetCollection);
        tile.SetGradient(gradientColors);
    }
}

public sealed class CollectionSection : GradientOfferTile, IGalleryTileOfferView
{
    [Field] private RawImage _collectionRawImage = null!;

    /// <summary>
    /// The lambda runs only for a cover that has arrived, after the placeholder has been swapped
    /// for the loaded preview.
    /// </summary>
    public void SetCollection(Optional<Texture> cover) => SetPicture(cover, texture => _collectionRawImage.Texture = texture);

    public void SetGradient(GradientColors colors) => ShowGradient(colors);
}
