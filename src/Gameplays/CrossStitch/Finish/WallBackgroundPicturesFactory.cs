namespace Orvane.Gameplays.CrossStitch;

/// <summary>Hangs up to four patterns around the finished picture, each sewn on cloth in a copy of its frame.</summary>
/// <param name="frame">Is copied.</param>
/// <param name="pictureMaterial">Of the stitches.</param>
/// <param name="canvasMaterial">Of the cloth; without it they hang on the bare wall.</param>
/// <param name="gaps">To the middle line and to the finished picture, in units of the room.</param>
/// <param name="transparentColor">Of cells that stay empty.</param>
/// <param name="transparentTolerance">For each of red, green and blue.</param>
/// <param name="clothWeaveNudgeTiles">Shifts the weave under the stitches.</param>
public sealed class WallBackgroundPicturesFactory(PictureFrame frame, Material pictureMaterial, Material? canvasMaterial, Vector2 gaps,
    Color transparentColor, float transparentTolerance, Vector2 clothWeaveNudgeTiles) : OrvaneObject
{
    public const float frameY = 2;

    private readonly Dictionary<Color, (Color, Color)> _flatMapColorCache = [];
    private readonly List<StitchMaps> stitchMaps = [];
    private IReadOnlyList<Texture?> _backgroundPictures = [];
    private Node? _bgPicturesRoot;

    /// <summary>Upper left, upper right, lower left, lower right; a missing one leaves its place empty.</summary>
    public void SetPictures(IReadOnlyList<Texture?> pictures) => _backgroundPictures = pictures;

    /// <summary>Only once. The edge is that of the finished picture, in the space of the frame's parent.</summary>
    public void Spawn(int mainWidth, int mainHeight, float topEdgeZ)
    {
        if (_backgroundPictures.Count == 0 || _bgPicturesRoot is not null) return;
        _bgPicturesRoot = AddChild(frame.Node.Parent!, "WallBackgroundPictures", 0);
        var unit = BoardNodes.RoomUnit(new Cell(mainWidth, mainHeight));
        foreach (var (slot, picture) in _backgroundPictures.Take(4).Index())
        {
            if (picture == null) continue;
            var away = new Vector2(picture.Width, picture.Height) / 2 + gaps * unit + new Vector2(1, 2) * frame.BareCells;
            var place = new Vector3(slot % 2 == 0 ? -away.X : away.X, frameY, slot < 2 ? topEdgeZ + away.Y : topEdgeZ - mainHeight - away.Y);
            SpawnFramedPicture(picture, unit, place);
        }
    }

    public bool IsTransparentColor(Color color) => Math.Abs(color.R - transparentColor.R) <= transparentTolerance
        && Math.Abs(color.G - transparentColor.G) <= transparentTolerance && Math.Abs(color.B - transparentColor.B) <= transparentTolerance;

    protected override void OnDispose()
    {
        stitchMaps.ForEach(maps => maps.Dispose());
        base.OnDispose();
    }

    private void SpawnFramedPicture(Texture picture, float unit, Vector3 place)
    {
        var (size, threads) = (new Cell(picture.Width, picture.Height), ReadThreads(picture));
        var copy = frame.Node.Copy(_bgPicturesRoot, "WallPicture_" + picture.Name).Get<PictureFrame>()!;
        copy.LocalPosition = place;
        copy.Fit(size, unit);
        copy.ShadowMaterial.SetFloat("_Strength", 1);
        BuildFlatMapMaterial(AddRenderer(copy.Node, "Picture", PictureFrame.PictureHeight, pictureMaterial), size, threads);
        if (canvasMaterial is not null) SpawnClothBacking(AddRenderer(copy.Node, "ClothBacking", 0.5f, canvasMaterial), size, threads);
        copy.Node.SetActive(true);
    }

    /// <summary>Row by row; none where the cloth stays bare.</summary>
    private Color?[] ReadThreads(Texture picture)
    {
        if (picture.IsReadable) return Array.ConvertAll(picture.GetPixels(), color => color.A < 0.5f || IsTransparentColor(color) ? null : (Color?)color);
        OVL.Fatal($"CrossStitch finish: background picture '{picture.Name}' is not readable (no pixels are kept) — rendering a blank opaque rectangle");
        return [.. Enumerable.Repeat<Color?>(Color.White, picture.Width * picture.Height)];
    }

    private void BuildFlatMapMaterial(MeshRenderer plane, Cell size, Color?[] threads)
    {
        var maps = new StitchMaps(size, "BgBase", "BgShadow", "BgVariation");
        stitchMaps.Add(maps);
        for (var i = 0; i < threads.Length; i++)
        {
            if (threads[i] is not { } color) continue;
            var cell = new Cell(i % size.X, i / size.X);
            var ((thread, shadow), (rotation01, variation01)) = (GetFlatMapColors(color), CellVariationHash.Get(cell));
            maps.Set(cell, thread, shadow, rotation01, variation01);
        }
        maps.ShowOn(plane);
    }

    private (Color Thread, Color Shadow) GetFlatMapColors(Color color) =>
        _flatMapColorCache.TryGetValue(color, out var pair) ? pair : _flatMapColorCache[color] = ColorMathHelper.ThreadColorsOf(color);

    /// <summary>It gets the charts too: between stitches the cloth takes their colours.</summary>
    private void SpawnClothBacking(MeshRenderer cloth, Cell size, Color?[] threads)
    {
        var (node, material) = (cloth.Node, cloth.Material!);
        var sheet = BoardNodes.Centered(size.ToVector()).Grown(FabricCanvasView.FramedMargin);
        var uvSize = sheet.Size / size.ToVector();
        cloth.Lay(sheet, new Rect((Vector2.One - uvSize) / 2, uvSize));
        cloth.Mesh!.Name = "ClothBackingMesh";

        var colors = threads.OfType<Color>().Distinct().ToList();
        var slots = Array.ConvertAll(threads, thread => thread is { } color ? colors.IndexOf(color) : ImageProcessor.TransparentSlot);
        material.SetVector("_Picture_Size", new Vector4(size.ToVector(), 0, 0));
        material.SetFloat("_Picture_Blend", 0);
        material.SetVector("_Weave_Nudge", new Vector4(clothWeaveNudgeTiles, 0, 0));
        material.SetTexture(FabricCanvasView.AoMapId, node.Own(BuildClothAoTexture(size, threads)));
        material.SetTexture(FabricCanvasView.OffsetMapId, node.Own(ChartTextures.BuildOffsetMap(size, slots)));
        material.SetTexture(FabricCanvasView.ColorMapId, node.Own(ChartTextures.BuildColorMap(colors)));
    }

    private static Texture BuildClothAoTexture(Cell size, Color?[] threads)
    {
        var map = ChartTextures.CreateAoTexture(size, "BgFabricAo");
        for (var i = 0; i < threads.Length; i++) map.SetCovered(new Cell(i % size.X, i / size.X), threads[i] is null ? 0 : 1);
        return map;
    }

    private static Node AddChild(Node parent, string name, float height) => new(name) { Parent = parent, LocalPosition = Vector3.UnitY * height };

    private static MeshRenderer AddRenderer(Node parent, string name, float height, Material material)
    {
        var renderer = AddChild(parent, name, height).Add<MeshRenderer>();
        (renderer.SharedMaterial, renderer.CastsShadows) = (material, false);
        return renderer;
    }
}
