using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>Shows a sprite in the world, at its own size or laid side by side over a larger one.</summary>
public sealed class SpriteRenderer : Drawable
{
    private readonly Shape shape = new();
    private Sprite? sprite;
    private Vector2 size;
    private bool isTiled;
    private bool isStale = true;

    [Field] public Color Color { get; set; } = Color.White;

    [Field]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            isStale = true;
        }
    }

    /// <summary>The size in units of the node; 0 for the sprite's own.</summary>
    [Field]
    public Vector2 Size
    {
        get => size;
        set
        {
            size = value;
            isStale = true;
        }
    }

    /// <summary>Repeats the sprite over the size instead of stretching it.</summary>
    [Field]
    public bool IsTiled
    {
        get => isTiled;
        set
        {
            isTiled = value;
            isStale = true;
        }
    }

    public Rect LocalBounds => sprite == null ? default : size == Vector2.Zero ? sprite.Bounds : new Rect(-sprite.Pivot * size, size);

    public override Bounds WorldBounds
    {
        get
        {
            var local = LocalBounds;
            return new Bounds(new Vector3(local.Min, 0), new Vector3(local.Max, 0)).Transformed(Node.World);
        }
    }

    internal override void Collect(DrawList list)
    {
        if (sprite == null || Color.A <= 0) return;

        if (isStale) Build();
        var material = SharedMaterial;
        list.Add(this, shape, material != null ? material : FlatMaterials.Get(sprite.Texture), Node.World, Color);
    }

    private void Build()
    {
        isStale = false;
        shape.Clear();
        var place = LocalBounds;
        var white = new Rgba(255, 255, 255);
        if (!isTiled)
        {
            shape.Add(place, sprite!.Uv, white);
            return;
        }

        var tile = sprite!.Bounds.Size;
        for (var y = place.YMin; y < place.YMax - 1e-4f; y += tile.Y)
            for (var x = place.XMin; x < place.XMax - 1e-4f; x += tile.X)
            {
                var part = new Vector2(Math.Min(tile.X, place.XMax - x), Math.Min(tile.Y, place.YMax - y));
                shape.Add(new Rect(new Vector2(x, y), part), new Rect(sprite.Uv.Min, sprite.Uv.Size * part / tile), white);
            }
    }
}
