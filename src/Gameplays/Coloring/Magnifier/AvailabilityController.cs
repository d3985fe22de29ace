namespace Orvane.Gameplays.Coloring;

/// <summary>Offers the clue when only a few shapes are left.</summary>
public sealed class AvailabilityController : OrvaneObject
{
    private const int MostShapes = 7;
    private const int SoonShapes = 20;

    private readonly ICurrentArtShapesInfoProvider _currentArtShapesProvider;

    public AvailabilityController(IShapeColoredInfoProvider shapeColoredInfoProvider, ICurrentArtShapesInfoProvider currentArtShapesProvider)
    {
        _currentArtShapesProvider = currentArtShapesProvider;
        shapeColoredInfoProvider.OnEntireShapeColored += CreateHandler<int>(_ => Run());
    }

    public OrvaneEventSource<bool> OnIsAvailableChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; } = new();

    public void Run() => RefreshMagnifierVisibility(_currentArtShapesProvider.GetNotColoredShapesCount());

    private void RefreshMagnifierVisibility(int shapesLeft)
    {
        OnIsAvailableChanged.Invoke(shapesLeft is >= 1 and <= MostShapes);
        OnIsSoonAvailableChanged.Invoke(shapesLeft < SoonShapes);
    }
}
