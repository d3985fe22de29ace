namespace Orvane.Gameplays.Coloring;

/// <summary>The line behind a moving point.</summary>
[UpdateOrder(100)]
public sealed class DrawnTrail : OrvaneSceneObject
{
    private const float ShortestStep = 0.02f;

    [Field] private MeshRenderer meshRenderer = null!;
    [Field] private Node point = null!;
    private readonly List<Vector2> line = [];
    private Color color;

    public bool IsEmitting { get; set; }
    public float Width { get; set; } = 1;

    public Color Color
    {
        get => color;
        set
        {
            color = value;
            if (line.Count > 1) Draw();
        }
    }

    public void Clear()
    {
        line.Clear();
        meshRenderer.Mesh!.Clear();
    }

    protected override void OnWake()
    {
        base.OnWake();
        meshRenderer.Mesh = new Mesh("Trail");
    }

    protected override void OnLateUpdate()
    {
        var here = new Vector2(point.LocalPosition.X, point.LocalPosition.Y);
        if (!IsEmitting || (line.Count > 0 && Vector2.Distance(line[^1], here) < (line.Count == 1 ? 1e-4f : ShortestStep))) return;

        line.Add(here);
        if (line.Count > 1) Draw();
    }

    protected override void OnDestroyed()
    {
        EngineObject.DestroyNow(meshRenderer.Mesh);
        base.OnDestroyed();
    }

    private void Draw()
    {
        // A tap moves too little for a line, but leaves a dot.
        Vector2[] drawn = line.Count == 2 && Vector2.Distance(line[0], line[1]) < ShortestStep ? [line[0], line[0] + new Vector2(ShortestStep, 0)] : [.. line];
        var (fill, _) = Outline2D.StrokeRound([drawn], Width, isClosed: false);
        var mesh = meshRenderer.Mesh!;
        mesh.Clear();
        mesh.SetPoints(Array.ConvertAll(fill.Points, static point => new Vector3(point, 0)));
        var colors = new Rgba[fill.Points.Length];
        Array.Fill(colors, (Rgba)color);
        mesh.SetColors(colors);
        mesh.SetTriangles(fill.Triangles);
        mesh.RecomputeBounds();
    }
}
