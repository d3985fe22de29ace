namespace Orvane.Gameplays.Coloring;

/// <summary>Owns the object that draws for the popup.</summary>
public sealed class TrailObjectManager : OrvaneSceneObject
{
    [Field] private Template _trailTemplate = null!;
    private TrailObjectController? _controller;

    public Action? OnTrailDisappearEnded { get; set; }

    public void Initialize(InputActions inputActions, Node trailParent, RenderTarget renderTexture, Rectangle drawingWindow)
    {
        UsingObjectScope(() => _controller = _trailTemplate.Instantiate<TrailObjectController>(trailParent));
        _controller!.OnTrailDisappearEnded = () => OnTrailDisappearEnded?.Invoke();
        _controller.Initialize(inputActions, renderTexture, drawingWindow);
    }

    public void BeforeDestroy()
    {
        if (_controller is null) return;

        _controller.BeforeDestroy();
        _controller.Node.SafeDestroy();
        _controller = null;
    }
}
