using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The part of the screen that bars and palette leave to the board.</summary>
public interface IInteractableAreaAdjust
{
    void SetInteractableArea(Rectangle area);

    /// <summary>In pixels. The art scene hears of it, too.</summary>
    void FitToSafeArea(Rect safeArea);

    Rect? GetSafeArea();
}

/// <inheritdoc cref="IInteractableAreaAdjust"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class InteractableAreaAdjust : OrvaneObject, IInteractableAreaAdjust
{
    [Inject] private readonly IInteractableAreaSetter _areaSetter = null!;
    private Rectangle? _interactableArea;
    private Rect? _cachedSafeArea;

    public void SetInteractableArea(Rectangle area)
    {
        _interactableArea = area;
        Fit();
    }

    public void FitToSafeArea(Rect safeArea)
    {
        _cachedSafeArea = safeArea;
        Fit();
        _areaSetter.SetArea(safeArea);
    }

    public Rect? GetSafeArea() => _cachedSafeArea;

    private void Fit()
    {
        if (_interactableArea == null || _cachedSafeArea is not { } safe) return;
        var scale = HitTest.CanvasOf(_interactableArea.Node)!.ScaleFactor;
        _interactableArea.SizeDelta = new Vector2(0, safe.Height / scale);
        _interactableArea.AnchoredPosition = new Vector2(0, safe.YMin / scale);
    }
}
