using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Gives something on its node a colour of the theme, while it is enabled.</summary>
public abstract class ThemeColorChanger : OrvaneSceneObject
{
    [Field] private ColorPlacement colorPlacement;
    [Inject] protected readonly IThemesManager _themesManager = null!;

    // Kept: the numbers of a picture come and go by the dozen in each frame of a zoom.
    private Action<Color>? setColor;

    public ColorPlacement ColorPlacement => colorPlacement;

    public abstract void SetColor(Color color);

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(setColor ??= SetColor, colorPlacement);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(setColor ??= SetColor);
}

/// <summary>Gives something on its node a sprite of the theme, while it is enabled.</summary>
public abstract class ThemeSpriteChanger : OrvaneSceneObject
{
    [Field] private SpriteType spriteType;
    [Inject] protected readonly IThemesManager _themesManager = null!;

    public SpriteType SpriteType => spriteType;

    public abstract void SetSprite(Sprite? sprite);

    public void SetSpriteType(SpriteType type)
    {
        _themesManager.RemoveFromSpriteChange(SetSprite);
        spriteType = type;
        _themesManager.RegisterForSpriteChange(SetSprite, type);
    }

    protected override void OnEnabled() => _themesManager.RegisterForSpriteChange(SetSprite, spriteType);

    protected override void OnDisabled() => _themesManager.RemoveFromSpriteChange(SetSprite);
}
