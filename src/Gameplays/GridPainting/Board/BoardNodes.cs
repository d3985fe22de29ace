namespace Orvane.Gameplays.GridPainting;

/// <summary>Destroys with its node what was made for it while the game ran.</summary>
public sealed class OwnedAssets : Behaviour
{
    internal List<EngineObject> All { get; } = [];

    protected override void OnDestroyed() => All.ForEach(DestroyNow);
}

public static class BoardNodes
{
    /// <summary>The texture or mesh lives as long as the node.</summary>
    public static T Own<T>(this Node node, T asset) where T : EngineObject
    {
        node.GetOrAdd<OwnedAssets>().All.Add(asset);
        return asset;
    }

    /// <summary>Copies one of the scene's ready-made objects; without a parent, onto the board.</summary>
    public static T Spawn<T>(this IGameResources resources, string name, Node? parent = null) where T : Component
    {
        var template = resources.Load<T>(name) ?? throw new InvalidOperationException($"{name} not found in GameResources.");
        return template.Node.Copy(parent ?? Orl.Get<IGameplaySceneDependencies>()!.BoardRoot).Get<T>()!;
    }

    /// <summary>Lets the renderer show a rectangle on the ground, with y of the area along z.</summary>
    public static void Lay(this MeshRenderer renderer, Rect area, Rect uv) => renderer.Mesh = renderer.Node.Own(GroundMesh(area, uv));

    public static Mesh GroundMesh(Rect area, Rect uv, float y = 0)
    {
        var mesh = new Mesh("Ground");
        mesh.SetPoints([new(area.XMin, y, area.YMin), new(area.XMin, y, area.YMax), new(area.XMax, y, area.YMax), new(area.XMax, y, area.YMin)]);
        mesh.SetUv(0, [uv.Min, new(uv.XMin, uv.YMax), uv.Max, new(uv.XMax, uv.YMin)]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    /// <summary>The square of a gem or a stitch. Its second uv tells the shader which of two forms it is, and which level of detail.</summary>
    public static Mesh CellMesh(float side, float y, bool isSecondForm, int level)
    {
        var mesh = GroundMesh(Centered(new Vector2(side)), Whole, y);
        mesh.SetUv(1, [.. Enumerable.Repeat(new Vector2(isSecondForm ? 1 : 0, level), mesh.VertexCount)]);
        return mesh;
    }

    /// <summary>A child that draws gems or stitches over the canvas.</summary>
    public static InstanceRenderer AddInstances(this Node parent, string name, Material material)
    {
        var renderer = new Node(name) { Parent = parent, Layer = parent.Layer }.Add<InstanceRenderer>();
        (renderer.SharedMaterial, renderer.CastsShadows, renderer.Order) = (material, false, 2);
        return renderer;
    }

    /// <summary>Levels of detail, of which each instance chooses its own in "levels.glsli".</summary>
    public static void SetLevels(this InstanceRenderer renderer, DetailLevel[] levels, float scatter)
    {
        var reaches = new Vector4(float.MaxValue);
        for (var i = 0; i < levels.Length - 1; i++) reaches[i] = levels[i].UpTo;
        foreach (var level in levels) level.Material!.SetVector("_Level_Reaches", reaches);
        (renderer.Levels, renderer.LevelScatter) = (levels, scatter);
    }

    public static Rect Whole => new(0, 0, 1, 1);

    public static Rect Centered(Vector2 size) => new(-size / 2, size);

    public static Rect Grown(this Rect area, float by) => new(area.Min - new Vector2(by), area.Size + new Vector2(2 * by));

    /// <summary>Props, frame and lamp are drawn for a picture 81 cells long, and grow with it.</summary>
    public static float RoomUnit(Cell size) => Math.Max(size.X, size.Y) / 81f;

    /// <summary>What a bare margin measures around that picture: a small one has less, or little of the screen would be left for it.</summary>
    public static float FitMargin(float margin, Cell picture) => margin * Math.Min(1, RoomUnit(picture));
}
