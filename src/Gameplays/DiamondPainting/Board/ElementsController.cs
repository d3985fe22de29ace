/*
 * Lays and changes single gems through a view, to which ElementsController hands each call. For
 * restoring and spawning it first looks up the colour in the pattern grid by the element's
 * GridPosition; the other calls go through as they are. ElementsComponent spawns the view from its
 * resource and owns the controller.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>The single gems.</summary>
public interface IElementsComponent : IDisposable
{
    IElementsController ElementsController { get; }
}

public interface IElementsController
{
    /// <summary>Lays it without a fall.</summary>
    void RestoreElement(PlacedElement element);

    void SpawnElement(PlacedElement element);

    void UpdateRotation(Cell cell, Vector3 rotation, Vector3 targetPosition);

    void UpdateNeighbor(Cell cell, ActiveNeighbors neighbors);

    void ShowElements();

    void HideElements();

    void DisableBoard();
}

[AutoRegisterComponent]
public sealed class ElementsComponent : OrvaneComponent, IElementsComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public ElementsComponent() => ElementsController = new ElementsController(_gameResources.Spawn<DiamondViewManager>("BoardGame"));

    [AutoDispose] public IElementsController ElementsController { get; }
}

public sealed class ElementsController : OrvaneObject, IElementsController
{
    [Inject] private readonly IPatternGrid _diamondsGrid = null!;
    private readonly IDiamondView _view;

    /// <summary>
    /// Initialising the view here makes it ready before a caller can send it a gem through this
    /// controller.
    /// </summary>
    public ElementsController(IDiamondView view)
    {
        _view = view;
        view.Initialize();
    }

    /// <summary>
    /// PlacedElement carries no colour, so it is read from the pattern when the gem is laid, just
    /// as in SpawnElement.
    /// </summary>
    public void RestoreElement(PlacedElement element) => _view.RestoreDiamond(element, _diamondsGrid.GetColor(element.GridPosition));

    public void SpawnElement(PlacedElement element) => _view.SpawnDiamond(element, _diamondsGrid.GetColor(element.GridPosition));

    public void UpdateRotation(Cell cell, Vector3 rotation, Vector3 targetPosition) => _view.UpdateRotationAndPosition(cell, rotation, targetPosition);

    public void UpdateNeighbor(Cell cell, ActiveNeighbors neighbors) => _view.UpdateNeighbor(cell, neighbors);

    public void ShowElements() => _view.ShowElements();

    public void HideElements() => _view.HideElements();

    public void DisableBoard() => _view.DisableElements();
}
