using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Drawing;

/// <summary>A text in the world, centred on its node, and sharp at every distance.</summary>
public sealed class WorldText : Drawable
{
    // The layout works in sizes of letters as on the screen; the world's may be far smaller.
    private const float LayoutSize = 40;

    private readonly Text text;

    public WorldText()
    {
        var node = new Node("WorldText", scene: null);
        node.Add<Rectangle>().SizeDelta = new Vector2(100000);
        text = node.Add<Text>();
        (text.FontSize, text.Wraps, text.LineHeight) = (LayoutSize, false, 1.2f);
    }

    [Field] public string Content { get => text.Content; set => text.Content = value; }

    /// <summary>The height of the letters' line in units of the node.</summary>
    [Field] public float FontSize { get; set; } = 1;

    [Field] public Color Color { get => text.Color; set => text.Color = value; }
    [Field] public int Weight { get => text.Weight; set => text.Weight = value; }

    /// <summary>The room that the text takes, in units of the node.</summary>
    public Vector2 Size => new Vector2(text.PreferredWidth, text.PreferredHeight) * Ratio;

    public override Bounds WorldBounds => Bounds.Around(Vector3.Zero, new Vector3(Size, 0)).Transformed(Node.World);

    private float Ratio => FontSize / LayoutSize;

    internal override void Collect(DrawList list)
    {
        if (Content.Length == 0 || Color.A <= 0) return;

        var world = Matrix4x4.CreateScale(Ratio, Ratio, 1) * Node.World;
        var unit = new Vector3(world.M11, world.M12, world.M13).Length();
        text.TakeScale(unit * list.PixelsPerUnit(world.Translation));
        text.EnsureShape();
        var material = SharedMaterial;
        list.Add(this, text.Shape, material != null ? material : FlatMaterials.Get(GlyphAtlas.Surface), world, text.Shape.OwnsColors ? Color.White : Color);
    }
}
