/*
 * Shows the daily picture of a sister game on a gradient, in a tile with its own prefab. The
 * component joins the spawned view to the controller, the controller starts two downloads and sets
 * the colours, and `ArtSection` displays what it is given. `Initialize` has to come before `Show`,
 * because the controller has no tile until then.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>The tile with the daily picture of a sister game.</summary>
public interface IArtTileOfferComponent : IDisposable
{
    void Initialize(ISectionsSpawner sectionsSpawner);
    IArtTileOfferController Controller { get; }
}

public interface IArtTileOfferController : IDisposable
{
    void Initialize(IArtTileOfferView view);
    void Show(string? logoUrl, string artUrl, GradientColors gradientColors);
}

public interface IArtTileOfferView
{
    void SetLogo(Optional<Texture> logo);
    void SetArt(Optional<Texture> art);
    void InitializeGradientColors(GradientColors colors);
}

/// <inheritdoc cref="IArtTileOfferComponent"/>
[AutoRegisterComponent]
public class ArtTileOfferComponent()
    : SectionComponent<IArtTileOfferView, IArtTileOfferController>("Prefabs/Popups/ArtTileOffer"), IArtTileOfferComponent
{
    protected override void Connect(IArtTileOfferView view) => Controller.Initialize(view);
}

[AutoRegisterController]
public class ArtTileOfferController : OfferPicturesController, IArtTileOfferController
{
    private IArtTileOfferView tile = null!;

    public void Initialize(IArtTileOfferView view) => tile = view;

    /// <summary>
    /// Returns before the pictures are there: each reaches the tile when its own download ends,
    /// while the gradient is set at once. A null or empty `logoUrl` leaves the logo's placeholder
    /// in place.
    /// </summary>
    public void Show(string? logoUrl, string artUrl, GradientColors gradientColors)
    {
        Download(logoUrl, tile.SetLogo);
        Download(artUrl, tile.SetArt);
        tile.InitializeGradientColors(gradientColors);
    }
}

public sealed class ArtSection : GradientOfferTile, IArtTileOfferView
{
    [Field] private UIShowItemImage _artTileShowImage = null!;

    /// <summary>
    /// `SetPicture` skips an empty result and keeps the texture for disposal, so `ShowImage` only
    /// has to display it.
    /// </summary>
    public void SetArt(Optional<Texture> art) => SetPicture(art, _artTileShowImage.ShowImage);

    public void InitializeGradientColors(GradientColors colors) => ShowGradient(colors);
}
