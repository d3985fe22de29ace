namespace Orvane.Gameplays.CrossStitch;

[AutoRegisterComponent]
public sealed class CrossStitchScrollElementComponent : OrvaneComponent, IScrollElementComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    [AutoDispose] public IScrollElementController Controller { get; private set; } = null!;

    public void Create(Node parent, ScrollColor scrollColor)
    {
        var view = _gameResources.Spawn<CrossStitchScrollElementView>("CrossStitchScrollElement", parent);
        view.Name = scrollColor.DMCColor.Id;
        Controller = new CrossStitchScrollElementController(view, scrollColor);
    }
}

public sealed class CrossStitchScrollElementController(IScrollElementView view, ScrollColor scrollColor) : ScrollElementController(view, scrollColor)
{
    protected override Color GetComplement(bool isDark) =>
        isDark ? CrossStitchSwatchColorMath.ComputeLightVariant(Color) : CrossStitchSwatchColorMath.ComputeDarkVariant(Color);
}
