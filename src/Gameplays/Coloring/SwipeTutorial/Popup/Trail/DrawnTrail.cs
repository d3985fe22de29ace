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
        var (fill, rim) = Outline2D.StrokeRound([drawn], Width, isClosed: false);
        var mesh = meshRenderer.Mesh!;
        mesh.Clear();
        // What moves out fades to nothing there: that makes the edge soft.
        Vector2[] ways = [.. new Vector2[fill.Points.Length], .. rim.Normals!];
        mesh.SetPoints([.. fill.Points.Concat(rim.Points).Select(static point => new Vector3(point, 0))]);
        mesh.SetColors([.. ways.Select(way => (Rgba)(way == default ? color : color with { A = 0 }))]);
        mesh.SetNormals([.. ways.Select(static way => new Vector3(way, 0))]);
        mesh.SetTriangles([.. fill.Triangles, .. rim.Triangles.Select(corner => corner + fill.Points.Length)]);
        mesh.RecomputeBounds();
    }
}
