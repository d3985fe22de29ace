using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Desktop.Showcase;

/// <summary>Lays a picture out in 30,000 gems, and lets a wave run over them.</summary>
internal sealed class GemPicture : Behaviour
{
    private const int Columns = 150;
    private const int Rows = 200;
    private const int MovingEachFrame = 1000;

    [Field] private Sprite? picture;

    private InstanceRenderer gems = null!;
    private int next;

    protected override void OnStart()
    {
        gems = Get<InstanceRenderer>()!;
        var texture = picture!.Texture;
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
            {
                // The square picture fills the height; its sides are cut.
                var u = 0.5f + (column + 0.5f - Columns / 2f) / Rows;
                var v = (row + 0.5f) / Rows;
                var color = texture.GetPixel((int)(u * texture.Width), (int)(v * texture.Height));
                // Where the picture is open there is no gem.
                gems.Add(new Instance(new Vector3(column, 0, row), (color with { A = color.A > 0.5f ? 1 : 0 }).ToLinear()));
            }
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < MovingEachFrame; i++, next = (next + 1) % gems.Count)
        {
            ref var gem = ref gems.Edit(next);
            gem.Position.Y = 0.25f + 0.25f * MathF.Sin((float)GameTime.Now * 2 + gem.Position.X * 0.12f + gem.Position.Z * 0.08f);
        }
    }
}
