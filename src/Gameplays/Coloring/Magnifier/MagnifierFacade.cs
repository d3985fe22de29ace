using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>The clue of colour-by-number, as the art scene sees it.</summary>
public sealed class MagnifierFacade : IClueUsage, IClueAvailabilityProvider, IDisposable
{
    private readonly AvailabilityController _availabilityController;
    private readonly IClueUsage _shapeFinder;

    public MagnifierFacade(
        IShapeColoredInfoProvider shapeColoredInfoProvider, ICurrentArtShapesInfoProvider currentArtShapesProvider, ColorButtonsController colorButtonsController, ShapeFocus shapeFocus)
    {
        _shapeFinder = new ShapeFinder(currentArtShapesProvider, colorButtonsController, shapeFocus);
        _availabilityController = new AvailabilityController(shapeColoredInfoProvider, currentArtShapesProvider);
    }

    public OrvaneEventSource<bool> OnIsAvailableChanged { get => _availabilityController.OnIsAvailableChanged; set => _availabilityController.OnIsAvailableChanged = value; }
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get => _availabilityController.OnIsSoonAvailableChanged; set => _availabilityController.OnIsSoonAvailableChanged = value; }

    public void Run() => _availabilityController.Run();

    public void UseClue() => _shapeFinder.UseClue();

    public void Dispose() => _availabilityController.Dispose();
}
