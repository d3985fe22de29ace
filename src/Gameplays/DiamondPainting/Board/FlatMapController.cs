/*
 * Keeps a texture with one texel for each cell of the grid, whose colour encodes the tilt and type
 * of the gem in that cell. The component spawns the view and wraps it in the controller. Init
 * hands the view a blank texture of the grid's size, and each update turns a placed element into a
 * colour and sends it to the element's cell, either directly or held back until
 * FlushPendingTextures.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

public interface IDiamondFlatMapComponent : IDisposable
{
    IDiamondFlatMapController FlatMapController { get; }
}

public interface IDiamondFlatMapController : IFlatMapController
{
    void UpdateFlatMap(PlacedElement element);

    /// <summary>Shows with the next flush.</summary>
    void UpdateFlatMapDeferred(PlacedElement element);
}

[AutoRegisterComponent]
public sealed class FlatMapComponent : OrvaneComponent, IDiamondFlatMapComponent, IFlatMapComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    /// <summary>
    /// The body already reads _gameResources, so injection has to fill the field before the
    /// constructor runs.
    /// </summary>
    public FlatMapComponent() => FlatMapController = new FlatMapController(_gameResources.Spawn<FlatDiamondsMapView>("FlatMap"));

    [AutoDispose] public IDiamondFlatMapController FlatMapController { get; }

    /// <summary>
    /// Both interfaces name this property but with different types, so one is implemented
    /// explicitly. It is the same controller, disposed through the property above.
    /// </summary>
    IFlatMapController IFlatMapComponent.FlatMapController => FlatMapController;
}

public sealed class FlatMapController(FlatDiamondsMapView dpView) : FlatMapControllerBase(dpView), IDiamondFlatMapController
{
    [Inject] private readonly IDiamondPictureMetaData _diamondPictureMetaData = null!;
    [Inject] private readonly IPatternGrid _diamondsGrid = null!;

    public override void Init(Vector3 startPosition)
    {
        var sourceFlatMap = ProgressMapProvider.CreateEmptyProgressTexture(_diamondsGrid.GetSize());
        dpView.InitializeTextures(_diamondPictureMetaData.MainTexture, _diamondsGrid.GetSize(), sourceFlatMap, startPosition);
    }

    public void UpdateFlatMap(PlacedElement element) => dpView.UpdateFlatMap(element.GridPosition, TexelOf(element));

    public void UpdateFlatMapDeferred(PlacedElement element) => dpView.UpdateFlatMapDeferred(element.GridPosition, TexelOf(element));

    public override void FlushPendingTextures() => dpView.FlushPendingTextures();

    private static Color TexelOf(PlacedElement element) => GemTilt.CalculateColorForRotationAndType(element.CurrentRotation, element.Type);
}

public static class ProgressMapProvider
{
    public static Texture CreateEmptyProgressTexture(Cell size)
    {
        // The texels are data, not colours to look at: linear avoids a colour space conversion,
        // and point filtering keeps the values of neighbouring cells from blending.
        var mask = new Texture(size.X, size.Y, linear: true) { Name = "ProgressFlatMap", Filter = Filter.Point };
        mask.Fill(GemTilt.Empty);
        return mask;
    }
}
