namespace Orvane.Gameplays.Jigsaw;

public sealed class ScrollBuilder(ScrollDependenciesContainer parts, SuppliersDependencies suppliers, ContentDependencies content)
{
    private const float MinVelocity = 0.3f, Friction = 1;
    private const int DragSamples = 3;

    public static IScroll BuildDisabled() => new DisabledScroll();

    public IScroll Build()
    {
        var row = CreateRow();
        var view = new ScrollViewController(parts.ScrollCameraAdjuster, parts.FooterRectTransform, parts.InteractiveArea.Height, parts.ScaleFactor, row);
        var movement = CreateMovement(row);
        var input = new ScrollInputController(
            new MovementInputTranslatorProxy(movement, new FromScreenToUnitsConverter()), new ItemExtractionController(row, view));
        return new ScrollFacade(row, view, movement, input, suppliers);
    }

    private IScrollContainer CreateRow()
    {
        var height = parts.FooterRectTransform.Height * parts.ScaleFactor;
        var single = new SinglePieceSpawner(parts.PiecesHolder, parts.ScrollItemTemplate, height, suppliers.Piece3DFactory, content.PieceLabelsProvider);
        List<PieceID> inOrder = [.. content.NotFinishedPieces.OrderBy(id => id.Value)];
        return new ScrollSpawner(parts.PiecesHolder, inOrder, new PiecesSpawner(single), height).Spawn();
    }

    private MovementController CreateMovement(IScrollContainer row)
    {
        var curves = PuzzleAssets.Load<ScrollVelocityCurves>("VelocityScrollFactors");
        var velocity = new VelocityController(
            new VelocityCalculator(Friction, Friction, curves.ScrollSlowingFactor.Copy()), new DataCollector(DragSamples), new DpiScaler(),
            suppliers.Updater, MinVelocity, curves.ScrollSpeedingFactor.Copy());
        return new MovementController(row, velocity, suppliers.TimeProvider, new LimitsController(row, suppliers.Updater));
    }
}
