/*
 * Draws the whole picture on one plane, with a mask that holds one texel per cell.
 * InitializeTextures has to come first, since it makes the mask that UpdateFlatMap writes to. The
 * mask starts out empty, and each placed gem leaves its rotation and type there as a colour.
 * Visibility is a fade of the material's alpha.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>One plane that stands in for all gems, from afar and on the wall.</summary>
public sealed class FlatDiamondsMapView : OrvaneSceneObject
{
    private const float FadeSeconds = 0.5f;

    [Field] private MeshRenderer targetPlane = null!;
    private Texture _maskTexture = null!;
    private Tween? fade;
    private bool isVisible = true;

    private Material Material => targetPlane.Material!;

    public void InitializeTextures(Texture picture, Vector3 startPosition)
    {
        var size = new Vector2(picture.Width, picture.Height);
        // Point filtering keeps the codes of neighbouring cells from being blended into a rotation
        // or type that no gem has.
        _maskTexture = Node.Own(new Texture(picture.Width, picture.Height, linear: true) { Name = "ProgressFlatMap", Filter = Filter.Point });
        _maskTexture.Fill(GemTilt.Empty);
        Material.SetTexture("_Picture", picture);
        Material.SetTexture("_Mask", _maskTexture);
        Material.SetFloat("_X_tiles", size.X);
        Material.SetFloat("_Y_tiles", size.Y);
        targetPlane.Lay(BoardNodes.Centered(size), BoardNodes.Whole);
        // Puts the middle of cell (0, 0) on startPosition: a picture 81 wide is centred 40 further
        // along x.
        Position = startPosition + new Vector3(size.X / 2 - 0.5f, 0.05f, size.Y / 2 - 0.5f);
    }

    public void UpdateFlatMap(PlacedElement element)
    {
        var (x, y) = element.GridPosition;
        _maskTexture.SetPixel(x, y, GemTilt.CalculateColorForRotationAndType(element.CurrentRotation, element.Type));
        _maskTexture.Upload();
    }

    public void ChangeFlatMapVisible(bool visible)
    {
        if (visible == isVisible) return;
        OVL.Info($"Is flat map visible: {visible}");
        (isVisible, targetPlane.Enabled) = (visible, true);
        // A fade may be cut short; the next one starts from the alpha reached so far. The plane
        // stays enabled while fading out, and is switched off only at the end.
        fade?.Kill();
        fade = Tween.To(() => Material.GetFloat("_Alpha"), alpha => Material.SetFloat("_Alpha", alpha), visible ? 1 : 0, FadeSeconds)
            .Ease(Easing.Linear).For(this).OnEnd(() => targetPlane.Enabled = visible);
    }

    public void ConvertToAnimationReady(Node newParent, Vector3 position)
    {
        ChangeFlatMapVisible(true);
        // The parent comes first, because the local position is measured from it.
        Node.SetParent(newParent);
        LocalPosition = position;
        Material.Queue = 3001;
    }
}
