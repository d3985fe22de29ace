using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>
/// Turns graphics into few runs of triangles. A graphic joins an earlier run of the same look when nothing between them
/// covers it, so that a list of tiles needs a handful of runs and not one for each part of each tile.
/// </summary>
internal sealed class InterfaceBatches
{
    // Looking farther back finds hardly more and costs each graphic.
    private const int LooksBack = 12;

    private static readonly Material Usual = new("Interface");
    private static readonly int MainTexture = Shader.PropertyId("_MainTex");
    private static readonly int ClipBox = Shader.PropertyId("_ClipBox");
    private static readonly int ClipRound = Shader.PropertyId("_ClipRound");
    private static readonly int ClipAcross = Shader.PropertyId("_ClipAcross");
    private static readonly int ClipUp = Shader.PropertyId("_ClipUp");

    private readonly List<MaterialValues> values = [];
    private readonly QuadBuffer quads = new();
    private Run[] runs = new Run[64];
    private Piece[] pieces = new Piece[256];
    private int runCount;
    private int pieceCount;

    /// <summary>The first run of which anything is seen: it fills the whole screen, as a page or a loading screen does.</summary>
    private int firstSeen;

    private struct Run
    {
        public Surface? Surface;
        public Material? Material;
        public Rect Box;
        public int Mask;
        public bool IsCut;
        public bool HasRoundMask;
        public int FirstPiece, LastPiece;
        public int FirstIndex, IndexCount;
    }

    private record struct Piece(int Vertex, int Count, int Next, PicturePart Part);

    public void Prepare(InterfaceList list, Camera? camera, bool isBehind)
    {
        (runCount, pieceCount, firstSeen) = (0, 0, 0);
        quads.Clear();
        for (var layer = 0; layer < list.LayerCount; layer++)
        {
            var (first, count, canvas) = list.GetLayer(layer);
            if (!ReferenceEquals(canvas.Root.Camera, camera)) continue;
            if (camera is not null && (list.OrderOf(layer) == CanvasOrder.Behind) != isBehind) continue;

            for (var i = first; i < first + count; i++) Add(list, list[i], isOnScreen: camera is null);
        }

        WriteIndices();
        for (var i = 0; i < runCount; i++) WriteValues(list, i);
    }

    /// <summary>Tells what makes up the picture, from the lowest to the topmost.</summary>
    public void AddTo(List<PicturePart> parts)
    {
        for (var i = 0; i < pieceCount; i++) parts.Add(pieces[i].Part);
    }

    /// <inheritdoc cref="AddTo(List{PicturePart})"/>
    public void AddTo(ref Fingerprint print)
    {
        for (var i = 0; i < pieceCount; i++) print.Add(pieces[i].Part.Look);
    }

    /// <summary>Whether the pixels of something to be seen are still being made.</summary>
    public bool AwaitsPixels()
    {
        var awaits = false;
        // All of them, so that each is begun.
        for (var i = 0; i < runCount; i++) awaits |= runs[i].Surface is Texture texture && texture.IsBeingMade() && i >= firstSeen;
        if (awaits) SendAhead(runCount);
        return awaits;
    }

    public void Draw(IDrawingDriver to, PassValues pass)
    {
        if (runCount == 0) return;

        var vertices = quads.Send(to);
        for (var i = firstSeen; i < runCount; i++)
        {
            ref var run = ref runs[i];
            var material = run.Material ?? Usual;
            ShaderProgram.Use(to, pass, material, values[i], Matrix4x4.Identity, run.HasRoundMask);
            to.SetState(material.Shader.Source.State.Blend, testsDepth: false, writesDepth: false, showsBacks: true);
            to.Draw(vertices, new Triangles(run.FirstIndex, run.IndexCount));
        }

        SendAhead(firstSeen);
    }

    /// <summary>Brings textures of the first runs to the driver, as far as they are ready: the frame that shows them need not send them all.</summary>
    private void SendAhead(int count)
    {
        for (var i = 0; i < count && !GameLoop.Current.Clock.HasWorkedLong; i++)
            if (runs[i].Surface is Texture texture && !texture.IsBeingMade()) SurfaceCopies.Get(texture, Renderer.Driver);
    }

    private void Add(InterfaceList list, in InterfaceList.Entry item, bool isOnScreen)
    {
        var graphic = item.Graphic;
        if (!graphic.Enabled) return;

        var color = graphic.Color * graphic.Tint;
        color = color with { A = color.A * list.AlphaOf(item) };
        if (color.A <= 0.001f) return;

        var world = item.Node.World;
        graphic.TakeScale(world.M12 == 0 ? MathF.Abs(world.M11) * Renderer.PixelRatio : new Vector2(world.M11, world.M12).Length() * Renderer.PixelRatio);
        if (item.Shadow is { Enabled: true } shadow)
        {
            var surface = shadow.EnsureShape(item.Node.Rectangle!);
            Add(list, item, shadow.Shape, surface, null, world, shadow.Color with { A = shadow.Color.A * color.A }, isOnScreen);
        }

        graphic.EnsureShape();
        for (var shape = graphic.Shape; shape is not null; shape = shape.Next)
            if (shape.Count > 0) Add(list, item, shape, shape.Surface ?? graphic.Surface, graphic.SharedMaterial, world, shape.OwnsColors ? new Color(graphic.Tint.R, graphic.Tint.G, graphic.Tint.B, color.A) : color, isOnScreen);
    }

    private void Add(InterfaceList list, in InterfaceList.Entry item, Shape shape, Surface? surface, Material? material, in Matrix4x4 world, Color color, bool isOnScreen)
    {
        var graphic = item.Graphic;
        var box = BoxOf(shape, world);
        var reach = 0f;
        if (item.Outline is { Enabled: true } outline && !ReferenceEquals(shape, item.Shadow?.Shape)) reach = Math.Max(outline.Distance.X * MathF.Abs(world.M11), outline.Distance.Y * MathF.Abs(world.M22));
        // What is softened or moved to whole pixels reaches a little farther.
        var margin = reach + (world.M12 != 0 || graphic.SharpPoint is not null ? 2 / Renderer.PixelRatio : 0);
        if (margin > 0) box = new Rect(box.Min - new Vector2(margin), box.Size + new Vector2(margin * 2));

        var cut = list.CutOf(graphic.IsMaskable ? item.Mask : 0);
        if (!box.Overlaps(cut.Box) || (isOnScreen && !box.Overlaps(new Rect(Vector2.Zero, Screen.Size)))) return;

        var isCut = cut.Round >= 0 || box.XMin < cut.Box.XMin || box.YMin < cut.Box.YMin || box.XMax > cut.Box.XMax || box.YMax > cut.Box.YMax;
        var run = FindRun(surface, material, isCut, isCut ? item.Mask : 0, box);
        var isPlain = surface is null && material is null && color.A >= 1 && shape.IsWhite && graphic is Image { Kind: ImageKind.Plain };
        if (isOnScreen && isPlain && !isCut && world.M12 == 0 && box.XMin <= 0 && box.YMin <= 0 && box.XMax >= Screen.Width && box.YMax >= Screen.Height) firstSeen = run;
        var start = quads.VertexCount;
        if (reach > 0) AddOutline(item.Outline!, graphic, shape, world, color.A);
        quads.Add(shape, world, color, Sharpen(graphic, world), material is null ? null : item.Node.Rectangle);
        if (world.M12 != 0 && world.M11 != 0 && graphic is not Text) quads.SoftenEdges(shape, world, 1 / Renderer.PixelRatio);
        AddPiece(run, start, quads.VertexCount - start, isCut ? box.Within(cut.Box) : box);
    }

    private void AddOutline(Outline outline, Graphic graphic, Shape shape, in Matrix4x4 world, float alpha)
    {
        var color = outline.Color with { A = outline.Color.A * alpha };
        var scale = new Vector2(world.M11, world.M22);
        for (var step = 0; step < 8; step++)
        {
            var (y, x) = MathF.SinCos(step * MathF.PI / 4);
            quads.Add(shape, world, color, Sharpen(graphic, world) + new Vector2(x, y) * outline.Distance * scale, null, ownColors: false);
        }
    }

    private static Rect BoxOf(Shape shape, in Matrix4x4 world)
    {
        var (center, half) = ((shape.Min + shape.Max) / 2, (shape.Max - shape.Min) / 2);
        var middle = new Vector2(center.X * world.M11 + center.Y * world.M21 + world.M41, center.X * world.M12 + center.Y * world.M22 + world.M42);
        var reach = new Vector2(half.X * MathF.Abs(world.M11) + half.Y * MathF.Abs(world.M21), half.X * MathF.Abs(world.M12) + half.Y * MathF.Abs(world.M22));
        return new Rect(middle - reach, reach * 2);
    }

    /// <summary>The way to the nearest whole pixel for what is sharp only there.</summary>
    private static Vector2 Sharpen(Graphic graphic, in Matrix4x4 world)
    {
        if (graphic.SharpPoint is not { } point || world.M12 != 0 || world.M11 <= 0) return Vector2.Zero;

        var place = new Vector2(point.X * world.M11 + world.M41, point.Y * world.M22 + world.M42) * Renderer.PixelRatio;
        return (new Vector2(MathF.Round(place.X), MathF.Round(place.Y)) - place) / Renderer.PixelRatio;
    }

    private int FindRun(Surface? surface, Material? material, bool isCut, int mask, Rect box)
    {
        for (var i = runCount - 1; i >= Math.Max(0, runCount - LooksBack); i--)
        {
            ref var run = ref runs[i];
            if (ReferenceEquals(run.Surface, surface) && ReferenceEquals(run.Material, material) && run.IsCut == isCut && run.Mask == mask)
            {
                var (min, max) = (Vector2.Min(run.Box.Min, box.Min), Vector2.Max(run.Box.Max, box.Max));
                run.Box = Rect.FromCorners(min, max);
                return i;
            }

            if (run.Box.Overlaps(box)) break;
        }

        if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
        runs[runCount] = new Run { Surface = surface, Material = material, Box = box, IsCut = isCut, Mask = mask, FirstPiece = -1, LastPiece = -1 };
        return runCount++;
    }

    private void AddPiece(int run, int vertex, int count, Rect box)
    {
        if (pieceCount == pieces.Length) Array.Resize(ref pieces, pieceCount * 2);
        pieces[pieceCount] = new Piece(vertex, count, -1, new PicturePart(default, box));
        ref var target = ref runs[run];
        if (target.LastPiece < 0) target.FirstPiece = pieceCount;
        else pieces[target.LastPiece] = pieces[target.LastPiece] with { Next = pieceCount };
        target.LastPiece = pieceCount++;
    }

    private void WriteIndices()
    {
        for (var i = 0; i < runCount; i++)
        {
            ref var run = ref runs[i];
            run.FirstIndex = quads.IndexCount;
            for (var at = run.FirstPiece; at >= 0; at = pieces[at].Next) quads.AddIndices(pieces[at].Vertex, pieces[at].Count);
            run.IndexCount = quads.IndexCount - run.FirstIndex;
        }
    }

    private void WriteValues(InterfaceList list, int place)
    {
        if (values.Count == place) values.Add(new MaterialValues());
        ref var run = ref runs[place];
        var own = values[place];
        // A material may bring its own picture for an element that has none.
        own.SetTexture(MainTexture, run.Surface ?? run.Material?.MainTexture);
        var cut = list.CutOf(run.Mask);
        var box = run.IsCut ? cut.Box : Rect.Everywhere;
        own.Set(ClipBox, new Vector4(box.Min, box.XMax, box.YMax));
        run.HasRoundMask = SetRound(own, run.IsCut && cut.Round >= 0 ? list.CutOf(cut.Round).Mask : null);

        Fingerprint common = default;
        own.AddTo(ref common);
        common.Add(run.Material, run.Material?.Version ?? 0);
        run.Material?.Values.AddSurfaces(ref common);
        for (var at = run.FirstPiece; at >= 0; at = pieces[at].Next)
        {
            var look = common;
            quads.AddTo(ref look, pieces[at].Vertex, pieces[at].Count);
            pieces[at].Part = pieces[at].Part with { Look = look };
        }
    }

    /// <summary>The way from the world into the round mask, which may be turned.</summary>
    /// <returns>Whether there is one.</returns>
    private static bool SetRound(MaterialValues own, RectangleMask? mask)
    {
        if (mask is null || !Matrix4x4.Invert(mask.Node.World, out var inverse))
        {
            foreach (var property in (ReadOnlySpan<int>)[ClipRound, ClipAcross, ClipUp]) own.Set(property, Vector4.Zero);
            return false;
        }

        var (local, insets) = (mask.Node.Rectangle!.Local, mask.Insets);
        var (min, max) = (local.Min + new Vector2(insets.Left, insets.Bottom), local.Max - new Vector2(insets.Right, insets.Top));
        var (center, half) = ((min + max) / 2, Vector2.Max((max - min) / 2, Vector2.Zero));
        var radius = Math.Min(mask.Corners, Math.Min(half.X, half.Y));
        var pixel = MathF.Abs(mask.Node.WorldScale.X) * Renderer.PixelRatio;
        own.Set(ClipRound, new Vector4(half, radius, Math.Max(1e-3f, pixel)));
        own.Set(ClipAcross, new Vector4(inverse.M11, inverse.M21, inverse.M41 - center.X, 0));
        own.Set(ClipUp, new Vector4(inverse.M12, inverse.M22, inverse.M42 - center.Y, 0));
        return true;
    }
}
