using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Shows a sprite's texture on a mesh, which keeps its own when the theme has none.</summary>
public sealed class ThemeTextureMeshRendererChanger : ThemeSpriteChanger
{
    public override void SetSprite(Sprite? sprite)
    {
        if (sprite != null) Get<MeshRenderer>()!.Material!.SetTexture("_MainTex", sprite.Texture);
    }
}
