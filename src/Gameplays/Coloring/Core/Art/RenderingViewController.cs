namespace Orvane.Gameplays.Coloring;

/// <summary>Tells which part of the picture is to be kept up to date.</summary>
public sealed class RenderingViewController
{
    public const float RENDERING_VIEW_ADDITIONAL_RATIO = 20;
    public const float RENDERING_SHAPE_ADDITIONAL_RATIO = 25;
    public const float RENDERING_TEXTURE_ADDITIONAL_RATIO = 10;

    private readonly List<Rect> additionalRectsToRender = [];

    public void AddRect(Rect rectToRender) => additionalRectsToRender.Add(rectToRender);

    /// <summary>All of it: meshes outside the view cost nothing, and are there when the player moves on.</summary>
    public Rect GetRenderingView()
    {
        additionalRectsToRender.Clear();
        return new Rect(0, 0, 9999, 9999);
    }
}
