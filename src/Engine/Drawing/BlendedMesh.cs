using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>The weights of one renderer's blend shapes, and its own copy of the mesh with them mixed in.</summary>
internal sealed class BlendedMesh
{
    private float[] weights = [];
    private Vector3[] normals = [];
    private (Mesh? Mesh, int Version) source;
    private Mesh? copy;
    private bool isMixed;

    public float this[int shape]
    {
        get => shape < weights.Length ? weights[shape] : 0;
        set
        {
            if (this[shape] == value) return;

            if (weights.Length <= shape) Array.Resize(ref weights, shape + 1);
            (weights[shape], isMixed) = (value, false);
        }
    }

    public Mesh Of(Mesh mesh)
    {
        if (copy == null || !ReferenceEquals(source.Mesh, mesh) || source.Version != mesh.Version)
        {
            Release();
            (copy, source, isMixed) = (mesh.Copy(), (mesh, mesh.Version), false);
            copy.ChangesOften = true;
            normals = new Vector3[mesh.Normals.Length];
        }

        if (!isMixed) Mix(mesh, copy);
        return copy;
    }

    public void Release() => EngineObject.DestroyNow(copy);

    private void Mix(Mesh mesh, Mesh into)
    {
        var points = into.EditPoints();
        mesh.Points.CopyTo(points);
        mesh.Normals.CopyTo(normals);
        for (var i = 0; i < weights.Length && i < mesh.BlendShapes.Count; i++)
        {
            var (shape, weight) = (mesh.BlendShapes[i], weights[i] / 100);
            if (weight == 0) continue;

            for (var v = 0; v < points.Length; v++) points[v] += shape.Points[v] * weight;
            for (var v = 0; v < normals.Length && shape.Normals is not null; v++) normals[v] += shape.Normals[v] * weight;
        }

        if (normals.Length > 0) into.SetNormals(normals);
        into.RecomputeBounds();
        isMixed = true;
    }
}
