/*
 * Brings the cross stitch cloth into the game. The component spawns the view, makes itself the
 * target of the board's scene object and wraps the view in a controller. The content class passes
 * on the texture and transparent colour of the diamond content, so that the cloth code needs only
 * its own interface.
 */
namespace Orvane.Gameplays.CrossStitch;

[AutoRegisterComponent]
public sealed class FabricCanvasComponent : OrvaneComponent, ISymbolsCanvasComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    /// <summary>
    /// Uses the injected resources at once, so injection must have filled the field before this
    /// body runs.
    /// </summary>
    public FabricCanvasComponent()
    {
        var view = _gameResources.Spawn<FabricCanvasView>("CrossStitchCanvas");
        view.GetBoardSceneObject().TargetComponent = this;
        SymbolsCanvasController = new FabricCanvasController(view);
    }

    [AutoDispose] public ISymbolsCanvasController SymbolsCanvasController { get; }
}

public interface ICrossStitchContent
{
    Color? TransparentColor { get; }

    Texture GetMainTexture();
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class CrossStitchContent : OrvaneObject, ICrossStitchContent
{
    [Inject] private readonly IDiamondContent _diamondContent = null!;

    public Color? TransparentColor => _diamondContent.TransparentColor;

    public Texture GetMainTexture() => _diamondContent.GetMainTexture();
}
