namespace Orvane.Gameplays.GridPainting;

/// <summary>One plane that stands in for all gems or stitches, from afar and on the wall.</summary>
public interface IFlatMapComponent : IDisposable
{
    IFlatMapController FlatMapController { get; }
}

public interface IFlatMapController
{
    Vector3 FlatMapPosition { get; }

    /// <param name="startPosition">The middle of cell (0, 0).</param>
    void Init(Vector3 startPosition);

    void FlushPendingTextures();

    /// <summary>Under a low camera it lies lower, or it would slide off the cells at the edge of the view.</summary>
    void Show(float cameraHeight);

    void Hide();

    /// <inheritdoc cref="IElementsOnBoardController.PrepareForFinishAnimation"/>
    void ConvertToAnimationReady(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer);
}

public interface IFlatMapView
{
    Vector3 Position { get; }

    void UpdateFlatMap(Cell cell, Color color);

    void ChangeFlatMapVisible(bool isVisible);

    void DropFlatMap();

    void RaiseFlatMap();

    void InitializeTextures(Texture? picture, Cell dimensions, Texture? mask, Vector3 startPosition);

    void ConvertToAnimationReady(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer);
}

/// <summary>What the flat maps of both games do alike.</summary>
public abstract class FlatMapControllerBase(IFlatMapView view) : OrvaneObject, IFlatMapController
{
    private const float HEIGHT_TO_DROP_FLAT_MAP = 15;

    public Vector3 FlatMapPosition => view.Position;

    public abstract void Init(Vector3 startPosition);

    public abstract void FlushPendingTextures();

    public void Show(float cameraHeight)
    {
        view.ChangeFlatMapVisible(true);
        if (cameraHeight < HEIGHT_TO_DROP_FLAT_MAP) view.DropFlatMap();
        else view.RaiseFlatMap();
    }

    public void Hide() => view.ChangeFlatMapVisible(false);

    public void ConvertToAnimationReady(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer) =>
        view.ConvertToAnimationReady(newParent, position, moireMix, moireFarMultiplayer);
}
