using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>The sheet around the picture, with its shadow.</summary>
public sealed class ArtPhotoBorder : OrvaneSceneObject
{
    private const float Margin = 200;
    private static readonly Vector2 UvToWorldScale = new(875, 700);

    [Field] private Tile9Mesh tile = null!;
    [Field] private MeshRenderer meshRenderer = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    public void Initialize(Bounds artBounds, BorderUVs borderUVs)
    {
        tile.UvRims = new Insets(borderUVs.left, borderUVs.top, borderUVs.right, borderUVs.bottom);
        tile.Rims = new Insets(borderUVs.left * UvToWorldScale.X, borderUVs.top * UvToWorldScale.Y, borderUVs.right * UvToWorldScale.X, borderUVs.bottom * UvToWorldScale.Y);
        tile.Size = new Vector2(artBounds.Size.X + Margin, artBounds.Size.Y + Margin);
        tile.Node.Position = artBounds.Center with { Z = tile.Node.Position.Z };
        tile.Build();
        meshRenderer.SharedMaterial = _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtPhotoFrameMaterial);
        _themesManager.RegisterForSpriteChange(SetFrameTexture, SpriteType.GamePlayFrame);
    }

    public void SetFrameTexture(Sprite? sprite)
    {
        if (sprite != null) meshRenderer.SharedMaterial!.MainTexture = sprite.Texture;
    }

    protected override void OnDisabled() => _themesManager.RemoveFromSpriteChange(SetFrameTexture);
}
