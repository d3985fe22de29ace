using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>A named part of a texture, ready to be shown at its own size.</summary>
public sealed class Sprite : EngineObject
{
    public Sprite(Texture texture, Rect? area = null, Vector2? pivot = null, float pixelsPerUnit = 100, Insets border = default)
    {
        Texture = texture;
        Area = area ?? new Rect(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new Vector2(0.5f);
        PixelsPerUnit = pixelsPerUnit;
        Border = border;
        Name = texture.Name;
    }

    public Texture Texture { get; }

    /// <summary>The part of the texture in pixels, from its lower left corner.</summary>
    public Rect Area { get; }

    /// <summary>The point that is placed, as a share of the area.</summary>
    public Vector2 Pivot { get; }

    /// <summary>Pixels for one unit of the world, for sprites outside the interface.</summary>
    public float PixelsPerUnit { get; }

    /// <summary>The rims of a nine-slice in pixels; they keep their size when the sprite is stretched.</summary>
    public Insets Border { get; }

    /// <summary>Texture pixels for one logical pixel of the interface: drawings made for sharp screens have more.</summary>
    public float Density { get; init; } = 1;

    /// <summary>Empty texture pixels around the drawing, which lie outside the place that it fills: they keep turned edges soft.</summary>
    internal float Rim { get; init; }

    /// <summary>The size in logical pixels.</summary>
    public Vector2 Size => Area.Size / Density;

    /// <summary>The part of the texture from 0 to 1.</summary>
    public Rect Uv => new(Area.Min / new Vector2(Texture.Width, Texture.Height), Area.Size / new Vector2(Texture.Width, Texture.Height));

    /// <summary>The size in the world, around the pivot.</summary>
    public Rect Bounds => new(-Pivot * Area.Size / PixelsPerUnit, Area.Size / PixelsPerUnit);
}

/// <summary>Sprites of one sheet by their names.</summary>
public sealed class SpriteAtlas(IEnumerable<Sprite> sprites) : EngineObject
{
    private readonly Dictionary<string, Sprite> sprites = sprites.ToDictionary(sprite => sprite.Name);

    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);
}
