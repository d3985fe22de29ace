/*
 * Links the board to the view of the flat map. The component spawns the view, hides it and gives
 * it to the controller, which supplies what the view does not know: the size of the grid, the
 * order map and the variation of each cell. Init has to run before stitches are updated, since it
 * creates the textures they are written to.
 */
namespace Orvane.Gameplays.CrossStitch;

public interface ICrossStitchFlatMapController : IFlatMapController
{
    /// <summary>What is put below it goes into the frame with the map.</summary>
    Node AnimationRoot { get; }

    /// <summary>Shows with the next flush.</summary>
    void UpdateStitch(Cell cell, Color thread, Color shadow);

    /// <summary>Shows the stitches whose turn, from 1 to 180, is at most this; all with 255.</summary>
    void SetTimelapseReveal(float reveal);
}

[AutoRegisterComponent]
public sealed class CrossStitchFlatMapComponent : OrvaneComponent, IFlatMapComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public CrossStitchFlatMapComponent()
    {
        var view = _gameResources.Spawn<CrossStitchFlatMapView>("CrossStitchFlatMap");
        view.ChangeFlatMapVisible(false);
        FlatMapController = new CrossStitchFlatMapController(view);
    }

    [AutoDispose] public IFlatMapController FlatMapController { get; }
}

public sealed class CrossStitchFlatMapController(ICrossStitchFlatMapView view) : FlatMapControllerBase(view), ICrossStitchFlatMapController
{
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IOrderMapSource _orderMapSource = null!;

    public Node AnimationRoot => view.AnimationRoot;

    public override void Init(Vector3 startPosition)
    {
        // No picture is passed, because the pixels arrive stitch by stitch through UpdateStitch.
        view.InitializeTextures(null, _patternGrid.GetSize(), null, startPosition);
        view.BindOrderMap(_orderMapSource.OrderMap);
    }

    public override void FlushPendingTextures() => view.FlushTextures();

    public void UpdateStitch(Cell cell, Color thread, Color shadow)
    {
        // Both numbers follow from the cell's coordinates alone, so a restored stitch looks as it
        // did when it was placed.
        var (rotation01, variation01) = CellVariationHash.Get(cell);
        view.UpdateStitchPixel(cell, thread, shadow, rotation01, variation01);
    }

    public void SetTimelapseReveal(float reveal) => view.SetTimelapseReveal(reveal);
}
