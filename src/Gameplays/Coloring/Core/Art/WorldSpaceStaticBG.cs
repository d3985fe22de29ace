namespace Orvane.Gameplays.Coloring;

/// <summary>A ground that fills the view at every zoom, and a little more.</summary>
[UpdateOrder(100)]
public sealed class WorldSpaceStaticBG : OrvaneSceneObject
{
    // A sixth of the sprite on each side is its soft rim, which would show as a line across the desk.
    private const float Overlap = 1.6f;

    [Field] private ViewCamera mainCamera = null!;
    [Field] private SpriteRenderer spriteRenderer = null!;

    public void SetVisible(bool isVisible) => Node.SetActive(isVisible);

    protected override void OnLateUpdate()
    {
        var height = 2 * mainCamera.Size * Overlap;
        var sprite = spriteRenderer.LocalBounds.Size;
        Node.LocalScale = new Vector3(height * Screen.Width / Screen.Height / sprite.X, height / sprite.Y, 1);
        Node.Position = mainCamera.Node.Position with { Z = Node.Position.Z };
    }
}
