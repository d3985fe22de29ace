using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Shows a texture or a render target as it is.</summary>
public sealed class RawImage : Graphic
{
    private Surface? texture;
    private Rect uv = new(0, 0, 1, 1);

    [Field]
    public Surface? Texture
    {
        get => texture;
        set
        {
            if (ReferenceEquals(texture, value)) return;

            texture = value;
            MarkLayout();
        }
    }

    /// <summary>The part that is shown; beyond 0 to 1 the texture goes on as its wrap says.</summary>
    [Field]
    public Rect Uv
    {
        get => uv;
        set
        {
            uv = value;
            MarkStale();
        }
    }

    public override float GetPreferred(int axis) => texture == null ? 0 : (axis == 0 ? texture.Width : texture.Height) * uv.Size[axis];

    internal override Surface? Surface => texture;

    protected override void Build(Shape shape) => shape.Add(Rectangle.Local, uv, new Rgba(255, 255, 255));
}
