namespace Orvane.Gameplays.Coloring;

/// <summary>Keeps the bar of colours within the part of the screen that the art scene leaves free.</summary>
public sealed class UIPaletteMover(Rectangle safeAreaContainer, float canvasScaleX, float canvasScaleY)
{
    public void OnSafeAreaChanged(Rect safeArea)
    {
        safeAreaContainer.Node.Position = new Vector3(safeArea.Min + safeArea.Size * safeAreaContainer.Pivot, 0);
        safeAreaContainer.SetSize(new Vector2(safeArea.Width / canvasScaleX, safeArea.Height / canvasScaleY));
    }
}
