/*
 * Follows the camera and tells subclasses when the highlight of the chosen colour should appear or
 * vanish. Each camera move compares the camera limits with the remembered state, and the subclass
 * redraws only when the two differ.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>What canvas and cloth have in common: the chosen colour stands out while the camera is low enough for painting.</summary>
public abstract class CanvasController : OrvaneObject
{
    [Inject] protected readonly IPatternGrid _patternGrid = null!;
    [Inject] protected readonly IDiamondPictureMetaData _metaData = null!;
    [Inject] protected readonly ISymbolsAtlas _symbolsAtlas = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    protected bool _shouldHighlightAnyColor;
    protected Texture? _aoTexture;

    protected CanvasController() =>
        _cameraManipulator.OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => UpdateHighlightAfterPositionChanged());

    public void UpdateHighlightAfterPositionChanged()
    {
        // Redraws only on crossing the limit, not on each camera move.
        if (UpdateHighlightAvailability()) UpdateSelectionAvailabilityView();
    }

    /// <returns>Whether it has changed.</returns>
    public bool UpdateHighlightAvailability()
    {
        // Starts from false, so the first call reports a change if colouring is already allowed.
        // Whoever calls this directly has to redraw on true, because the next call finds nothing
        // new.
        if (_cameraLimits.IsColoringAllowed() == _shouldHighlightAnyColor) return false;
        _shouldHighlightAnyColor = !_shouldHighlightAnyColor;
        return true;
    }

    public abstract void UpdateSelectionAvailabilityView();
}
