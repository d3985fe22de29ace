/*
 * Draws the board as one textured plane, with a mask that holds a pixel for each cell.
 * InitializeTextures sets the picture, the mask and the size; after that each gem writes its
 * colour into the mask, uploaded at once or together with others. Showing and hiding fade the
 * material's alpha, and the renderer is switched off once it is hidden. For the closing animation
 * the plane moves under another parent and gets other material values.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>One plane of 10 × 10 units that stands in for all gems. It owns the mask that it is given.</summary>
public sealed class FlatDiamondsMapView : OrvaneSceneObject, IFlatMapView
{
    private const string MASK_TEXTURE_PROPERTY = "_Mask";
    private const string PICTURE_TEXTURE_PROPERTY = "_Picture";
    private const string X_TILES_PROPERTY = "_X_tiles";
    private const string Y_TILES_PROPERTY = "_Y_tiles";
    private const string ANIMATION_STEP = "_AnimStep";
    private const string DARKENING_STEP = "_DarkeningStep";
    private const string DARKENING_COLOR = "_DarkeningColor";
    private const string ALPHA_MASK = "_Alpha";
    private const string NoSize = "FlatDiamondsHandler: Invalid image dimensions!";
    private const float PlaneSide = 10;
    private const float FadeSeconds = 0.5f;

    [Field] private MeshRenderer targetPlane = null!;
    private Texture? _maskTexture;
    private Tween? fade;
    /// <summary>
    /// The state aimed at, not the one reached, as it changes when a fade begins. It starts true to
    /// agree with the alpha of 1 that InitializeTextures sets.
    /// </summary>
    private bool isShown = true;

    private Material Material => targetPlane.Material!;

    public void InitializeTextures(Texture? picture, Cell dimensions, Texture? mask, Vector3 startPosition)
    {
        UpdatePictureTexture(picture);
        InitializeMaskTexture(dimensions, mask);
        UpdatePlaneTransform(dimensions, startPosition);
        Assets.Load<DiamondsMaterialInfo>("DiamondsMaterialInfo")?.GetMaps(0).BindTo(Material);
        SetAnimationStep(1);
        Material.SetFloat(ALPHA_MASK, 1);
    }

    public void UpdatePictureTexture(Texture? picture)
    {
        if (picture == null) OVL.Error("FlatDiamondsHandler: No source image available in LevelImageManager!");
        else Material.SetTexture(PICTURE_TEXTURE_PROPERTY, picture);
    }

    /// <summary>One of the same size that is there already stays.</summary>
    public void InitializeMaskTexture(Cell size, Texture? mask)
    {
        // With no mask yet the width is null and differs from any size, so the height is read only
        // when there is a mask. The old mask is destroyed on replacement because the view owns it.
        if (size == default) OVL.Error(NoSize);
        else if (_maskTexture?.Width != size.X || _maskTexture.Height != size.Y)
        {
            Destroy(_maskTexture);
            _maskTexture = mask;
            Material.SetTexture(MASK_TEXTURE_PROPERTY, mask);
        }
    }

    public void UpdatePlaneTransform(Cell size, Vector3 startPosition)
    {
        if (size == default)
        {
            OVL.Error(NoSize);
            return;
        }

        targetPlane.Mesh ??= Node.Own(BoardNodes.GroundMesh(BoardNodes.Centered(new Vector2(PlaneSide)), BoardNodes.Whole));
        // The start position is the centre of cell (0, 0), and a cell is one unit wide. For 20
        // cells the centre lies 9.5 further on and the scale is 2, so the plane runs from -0.5 to
        // 19.5.
        Position = startPosition + new Vector3(size.X / 2f - 0.5f, 0.35f, size.Y / 2f - 0.5f);
        Node.LocalScale = new Vector3(size.X / PlaneSide, 1, size.Y / PlaneSide);
        Material.SetFloat(X_TILES_PROPERTY, size.X);
        Material.SetFloat(Y_TILES_PROPERTY, size.Y);
    }

    public void UpdateFlatMap(Cell cell, Color color)
    {
        UpdateFlatMapDeferred(cell, color);
        FlushPendingTextures();
    }

    /// <summary>
    /// Changes the pixel without uploading it, so that many cells can share one
    /// FlushPendingTextures. Without a mask nothing happens.
    /// </summary>
    public void UpdateFlatMapDeferred(Cell cell, Color color) => _maskTexture?.SetPixel(cell.X, cell.Y, color);

    public void FlushPendingTextures() => _maskTexture?.Upload();

    /// <summary>
    /// Asking again for the state already aimed at does nothing, so regular calls do not restart
    /// the fade.
    /// </summary>
    public void ChangeFlatMapVisible(bool isVisible)
    {
        if (isVisible != isShown) Fade(isVisible);
    }

    /// <summary>
    /// Sets the height outright, whatever it was before: 0.01 here and 0.2 when raised, while the
    /// set-up puts the plane 0.35 above the start position.
    /// </summary>
    public void DropFlatMap() => Position = Position with { Y = 0.01f };

    public void RaiseFlatMap() => Position = Position with { Y = 0.2f };

    /// <summary>The share of the gems that is shown, from 0 to 1.</summary>
    public void SetAnimationStep(float step) => Material.SetFloat(ANIMATION_STEP, step);

    public void SetDarkeningStep(float step) => Material.SetFloat(DARKENING_STEP, step);

    public void SetDarkeningColor(Color color) => Material.SetColor(DARKENING_COLOR, color);

    public void ConvertToAnimationReady(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer)
    {
        // The parent comes first, since the local position is measured from it.
        Node.SetParent(newParent);
        LocalPosition = position;
        Material.SetFloat("_normalmix", moireMix);
        Material.SetFloat("_normal_far_multiplier", moireFarMultiplayer);
        Material.Queue = 3001;
    }

    protected override void OnDispose()
    {
        Destroy(_maskTexture);
        base.OnDispose();
    }

    /// <summary>
    /// The plane is enabled for fading out as well, or it would vanish at once; it is switched off
    /// only at the end.
    /// </summary>
    private void Fade(bool isVisible)
    {
        OVL.Info($"Is flat map visible: {isVisible}");
        (isShown, targetPlane.Enabled) = (isVisible, true);
        // Two tweens would pull at the same alpha. The new one starts from the value reached, so a
        // fade turned back at 0.4 goes on from 0.4 without a jump.
        fade?.Kill();
        fade = Tween.To(() => Material.GetFloat(ALPHA_MASK), alpha => Material.SetFloat(ALPHA_MASK, alpha), isVisible ? 1 : 0, FadeSeconds)
            .Ease(Easing.Linear).For(this).OnEnd(() => targetPlane.Enabled = isVisible);
    }
}
