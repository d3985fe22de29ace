/*
 * Creates the colour selection, the grid and the progress counter for a scene, offers them under
 * their interfaces, and disposes of them when the scene's service stops.
 */
namespace Orvane.Gameplays.GridPainting;

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class GridPaintingCoreService : OrvaneService
{
    private ColorSelection? colorSelection;
    private PatternGrid? grid;
    private GameState? gameState;

    public override Type[] Interfaces { get; } = [typeof(IGameState), typeof(IFinishPiece), typeof(IColorSelection), typeof(IPatternGrid)];

    protected override void OnStart()
    {
        colorSelection = new ColorSelection();
        grid = new PatternGrid();
        // Needs the finished grid, whose cells it counts in its constructor. This one object later
        // serves both IGameState and IFinishPiece, so placing and counting share their state.
        gameState = new GameState(grid);
    }

    protected override void AddInterfaces()
    {
        Orl.AddInterface<IColorSelection>(colorSelection!);
        Orl.AddInterface<IPatternGrid>(grid!);
        Orl.AddInterface<IGameState>(gameState!);
        Orl.AddInterface<IFinishPiece>(gameState!);
    }

    protected override void OnStop()
    {
        gameState?.Dispose();
        grid?.Dispose();
        colorSelection?.Dispose();
        (gameState, grid, colorSelection) = (null, null, null);
    }
}
