using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Takes the camera to a cell that is still open.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ClueUsageAndAvailability : OrvaneObject, IClueUsage, IClueAvailabilityProvider
{
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IFocusCamera _focus = null!;

    public OrvaneEventSource<bool> OnIsAvailableChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; } = new();

    public void UseClue()
    {
        if (_focus.FocusOnClosestUnfinishedSpot(_colorSelection.SelectedColor, comeNear: true)) return;
        foreach (var cell in _patternGrid.GetOpaqueCells().Where(_patternGrid.IsOpen).Take(1))
        {
            _colorSelection.SelectColor(_patternGrid.GetColor(cell));
            _focus.FocusCamera(cell, comeNear: true);
        }
    }
}
