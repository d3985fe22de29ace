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
