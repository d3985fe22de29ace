/*
 * Shows a sister game by its logo and one picture, without a gradient. The component connects the
 * spawned view to the controller, which starts one download per address and lets the results reach
 * the view in any order. `InstallSection` adds the picture; logo, placeholders and disposal come
 * from `OfferTile`.
 */
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>The tile that shows a sister game by one picture.</summary>
public interface ISmallTileOfferComponent : IDisposable
{
    void Initialize(ISectionsSpawner sectionsSpawner);
    ISmallTileOfferController Controller { get; }
}

public interface ISmallTileOfferController : IDisposable
{
    void Initialize(ISmallTileOfferView view);
    void Show(string? logoUrl, string crossPromoImageUrl);
}

public interface ISmallTileOfferView
{
    void SetLogo(Optional<Texture> logo);
    void SetCrossPromoImage(Optional<Texture> image);
}

/// <inheritdoc cref="ISmallTileOfferComponent"/>
[AutoRegisterComponent]
public class SmallTileOfferComponent()
    : SectionComponent<ISmallTileOfferView, ISmallTileOfferController>("Prefabs/Popups/SmallTileOffer"), ISmallTileOfferComponent
{
    protected override void Connect(ISmallTileOfferView view) => Controller.Initialize(view);
}

[AutoRegisterController]
public class SmallTileOfferController : OfferPicturesController, ISmallTileOfferController
{
    private ISmallTileOfferView tile = null!;

    /// <summary>
    /// `Show` depends on this, as it takes its callbacks from the `tile` set here.
    /// </summary>
    public void Initialize(ISmallTileOfferView view) => tile = view;

    public void Show(string? logoUrl, string crossPromoImageUrl)
    {
        // The callback is bound to the current tile at the call, so the result goes to that tile
        // however late it comes.
        Download(logoUrl, tile.SetLogo);
        Download(crossPromoImageUrl, tile.SetCrossPromoImage);
    }
}

public sealed class InstallSection : OfferTile, ISmallTileOfferView
{
    [Field] private RawImage _crossPromoImage = null!;

    /// <summary>
    /// The image only borrows the texture: `SetPicture` records it for `OnDispose`.
    /// </summary>
    public void SetCrossPromoImage(Optional<Texture> image) => SetPicture(image, texture => _crossPromoImage.Texture = texture);
}
