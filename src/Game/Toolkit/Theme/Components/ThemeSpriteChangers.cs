using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public sealed class ThemeSpriteImageChanger : ThemeSpriteChanger
{
    private Image _image = null!;

    public override void SetSprite(Sprite? sprite) => _image.Sprite = sprite;

    protected override void OnWake()
    {
        base.OnWake();
        _image = Get<Image>()!;
    }
}

/// <summary>Shows a sprite's texture on a mesh, which keeps its own when the theme has none.</summary>
public sealed class ThemeTextureMeshRendererChanger : ThemeSpriteChanger
{
    public override void SetSprite(Sprite? sprite)
    {
        if (sprite != null) Get<MeshRenderer>()!.Material!.SetTexture("_MainTex", sprite.Texture);
    }
}
