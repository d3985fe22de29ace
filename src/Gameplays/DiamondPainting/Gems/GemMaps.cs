namespace Orvane.Gameplays.DiamondPainting;

/// <summary>
/// The cut of "facets.glsli" as three pictures. What flickers with the light is kept as sine and cosine of its phase, because those
/// stay right when texels are blended.
/// </summary>
/// <param name="Normal">The slope of the facet, and the phase of its flicker.</param>
/// <param name="AoBase">The tone that does not change, the phase of the underside's shards, and the ridges.</param>
/// <param name="AoDirectional">The shade from a gem to the north, south, west and east.</param>
public readonly record struct GemMaps(Texture Normal, Texture AoBase, Texture AoDirectional)
{
    private const float Sector = MathF.PI / 4;
    private static readonly Vector2 Half = new(0.92388f, 0.38268f);
    private static readonly Vector2 TableCorner = new(0.56f, 0), StarTip = Half * 0.77f, KiteTip = new(1, 0);
    private static readonly Vector2 AcrossStar = Left(Vector2.Normalize(StarTip - TableCorner));
    private static readonly Vector2 AcrossKite = -Left(Vector2.Normalize(StarTip - KiteTip));

    public static GemMaps Bake(int side)
    {
        var maps = new GemMaps(Make("Gem_Normal"), Make("Gem_AO_Base"), Make("Gem_AO_4dir"));
        for (var i = 0; i < side * side; i++)
        {
            var at = new Vector2(i % side + 0.5f, i / side + 0.5f) / side - new Vector2(0.5f);
            var (normal, shade) = Sample(2 * at, 2f / side);
            maps.Normal.Colors[i] = Color.FromVector(normal / 2 + new Vector4(0.5f));
            maps.AoBase.Colors[i] = Color.FromVector(Vector4.Clamp(shade / 2 + new Vector4(0.5f), Vector4.Zero, Vector4.One));
            maps.AoDirectional.Colors[i] = new Color(Near(at.Y), Near(-at.Y), Near(-at.X), Near(at.X));
        }
        return maps;

        Texture Make(string name) => new(side, side, mipmaps: true, linear: true) { Name = name };

        static float Near(float along) => Math.Clamp((along - 0.3f) / 0.2f, 0, 1) is var share ? share * share * (3 - 2 * share) : 0;
    }

    public void BindTo(Material material)
    {
        material.SetTexture("_Normal_Map", Normal);
        material.SetTexture("_AO_base", AoBase);
        material.SetTexture("_AO_4dir", AoDirectional);
    }

    /// <summary>At a point of a gem of radius 1; all values lie between -1 and 1.</summary>
    private static (Vector4 Normal, Vector4 Shade) Sample(Vector2 top, float texel)
    {
        // All sixteen sectors are alike: fold them into one.
        var u = Direction(MathF.Round(MathF.Atan2(top.Y, top.X) / Sector) * Sector);
        var v = Vector2.Dot(top, Left(u)) < 0 ? -Left(u) : Left(u);
        var folded = new Vector2(Vector2.Dot(top, u), Vector2.Dot(top, v));
        var (table, star) = (Vector2.Dot(TableCorner - folded, Half), Vector2.Dot(folded - TableCorner, AcrossStar));
        var (kite, girdle) = (Vector2.Dot(folded - KiteTip, AcrossKite), Vector2.Dot(folded, Left(Half)));

        var (facet, depth) = table > 0 ? (Vector2.Zero, 0) : star > 0 ? (Half * 0.4f, 2.1f)
            : kite > 0 ? (new Vector2(0.9f, 0.2f), 0.55f) : (new Vector2(0.62f, 0), 0.75f);
        var slope = u * facet.X + v * facet.Y;
        var flicker = table > 0 ? Vector2.Zero : Direction(Vector2.Dot(slope, new Vector2(23, 37)));
        var toEdge = table > 0 ? table : Math.Min(Math.Min(-table, Math.Abs(star)), kite > 0 ? Math.Min(kite, -girdle) : -kite);

        // The underside: sixteen wedges, of which each facet shows another part.
        var below = top - slope * depth;
        var wedge = MathF.Atan2(below.Y, below.X) / Sector * 2;
        var isOuter = below.Length() * (1 + 0.75f * Math.Abs(2 * (wedge / 2 - MathF.Floor(wedge / 2)) - 1)) > 0.47f;
        var angle = (MathF.Floor(wedge) + 0.5f) * Sector / 2;
        var seen = (table > 0 ? 1.15f : 0.45f) * Math.Clamp(toEdge / texel, 0, 1);
        var shards = 0.5f * seen * Direction(isOuter ? MathF.PI - 3 * angle : 5 * angle);
        var tone = (table > 0 ? 0.2f : 0) - 0.42f * seen * Vector2.Dot(Direction(angle), new Vector2(-0.6f, 0.8f));
        var ridge = Math.Clamp(0.5f + (0.009f - toEdge) / texel, 0, 1) - Math.Clamp(0.5f - (0.009f + toEdge) / texel, 0, 1);
        return (new Vector4(slope, flicker.X, flicker.Y), new Vector4(tone, shards.X, shards.Y, 2 * ridge - 1));
    }

    private static Vector2 Direction(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    private static Vector2 Left(Vector2 way) => new(-way.Y, way.X);
}
