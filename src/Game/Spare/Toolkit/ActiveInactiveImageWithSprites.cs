/*
 * Pairs sprites with what decides their look: Refresh shows one of two sprites by a flag and hands
 * the image null where none is set, while SpriteWithColor keeps a sprite with its colour.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public sealed class ActiveInactiveImageWithSprites
{
    [Field] public Image image = null!;
    [Field] public Sprite? activeSprite;
    [Field] public Sprite? inactiveSprite;

    public void Refresh(bool isActive) => image.Sprite = isActive ? activeSprite : inactiveSprite;
}

public sealed class SpriteWithColor
{
    [Field] public Sprite? sprite;
    [Field] public Color color = Color.White;
}
