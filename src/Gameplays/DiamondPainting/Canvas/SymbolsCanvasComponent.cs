namespace Orvane.Gameplays.DiamondPainting;

[AutoRegisterComponent]
public sealed class SymbolsCanvasComponent : OrvaneComponent, ISymbolsCanvasComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public SymbolsCanvasComponent()
    {
        var view = _gameResources.Spawn<CanvasView>("SymbolsCanvas");
        view.Owner = this;
        SymbolsCanvasController = new SymbolsCanvasController(view);
    }

    [AutoDispose] public ISymbolsCanvasController SymbolsCanvasController { get; }
}

/// <summary>The printed canvas under the gems, with its legend.</summary>
public sealed class SymbolsCanvasController(CanvasView view) : CanvasController(view)
{
    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private LegendRenderer legend = null!;

    public override void CreateCanvas()
    {
        base.CreateCanvas();
        var (palette, symbols) = (_metaData.ColorPalette, _symbolsAtlas.Get());
        View.Position = new Vector3(-View.Size.X / 2f, 0, -View.Size.Y / 2f);
        View.Material.SetTexture("_Symbol_Map_Separate", View.Node.Own(ChartTextures.BuildSymbolMap(palette, symbols)));
        legend = View.GetInChildren<LegendRenderer>()!;
        legend.CreateLegend(palette.FindAll(thread => !thread.IsTransparent), symbols, View.Size.Y);

        _gameState.OnPieceFinished += CreateHandler<Cell>(cell => View.SetCovered(cell, 1));
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(SetDarkMode);
    }

    protected override void Highlight(Cell? cell)
    {
        var point = ((cell ?? new Cell(-1, -1)).ToVector() + new Vector2(0.5f)) / View.Size.ToVector();
        View.Material.SetFloat("_Active_X_position", point.X);
        View.Material.SetFloat("_Active_Y_position", point.Y);
        View.Material.SetFloat("_is_Active", 1);
    }

    private void SetDarkMode(bool isDark)
    {
        foreach (var material in new[] { View.Material, View.MarginMaterial, legend.Material }) material.SetFloat("_Dark_Mode", isDark ? 1 : 0);
    }
}
