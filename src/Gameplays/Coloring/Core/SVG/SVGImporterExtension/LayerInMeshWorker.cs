using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Takes layers out of a mesh that many share, or draws them anew in it. What lies behind a gap moves up in one go, however
/// many gaps there are: a finished shape leaves hundreds.
/// </summary>
public sealed class LayerInMeshWorker(List<SVGLayer> layers, MeshParts meshParts)
{
    /// <summary>What one shape has left in the mesh.</summary>
    private readonly record struct RemovedMeshDataInfo(int startVerticesIndex, int verticesCount, int startTrianglesIndex, int trianglesCount);

    private readonly LayersGridBasedDivider.MeshData meshData = layers[0].shapes[0].placmentMeshInfo.meshData!;

    public MeshParts RemoveLayers()
    {
        Remove();
        foreach (var layer in layers)
            foreach (var shape in layer.shapes) (shape.placmentMeshInfo.mesh, shape.placmentMeshInfo.meshData) = (null, null);
        return meshParts;
    }

    /// <summary>The layers move to the end of the mesh.</summary>
    public MeshParts RefreshLayers()
    {
        // The last one in the mesh comes first at its end.
        layers.Sort(static (one, other) => other.shapes[0].placmentMeshInfo.verticesStartIndex.CompareTo(one.shapes[0].placmentMeshInfo.verticesStartIndex));
        Remove();
        foreach (var layer in layers)
        {
            meshParts.Add(layer);
            meshData.Attach(layer);
        }

        return meshParts;
    }

    private void Remove()
    {
        List<RemovedMeshDataInfo> removed = [];
        HashSet<SVGShapePlacementMeshInfo> places = [];
        foreach (var layer in layers)
            foreach (var shape in layer.shapes)
            {
                var place = shape.placmentMeshInfo;
                if (!places.Add(place)) continue;

                removed.Add(new RemovedMeshDataInfo(place.verticesStartIndex, place.verticesCount, place.trianglesStartIndex, place.trianglesCount));
            }

        removed.Sort(static (one, other) => one.startTrianglesIndex.CompareTo(other.startTrianglesIndex));
        ShiftTriangles(removed);
        TakeOut(meshParts.triangles, removed, static gap => (gap.startTrianglesIndex, gap.trianglesCount));
        TakeOut(meshParts.vertices, removed, static gap => (gap.startVerticesIndex, gap.verticesCount));
        TakeOut(meshParts.colors32, removed, static gap => (gap.startVerticesIndex, gap.verticesCount));
        TakeOut(meshParts.normals, removed, static gap => (gap.startVerticesIndex, gap.verticesCount));

        meshData.placementInfos.RemoveAll(places.Contains);
        // The places stand in the order of the mesh.
        var (next, vertices, triangles) = (0, 0, 0);
        foreach (var place in meshData.placementInfos)
        {
            for (; next < removed.Count && removed[next].startTrianglesIndex < place.trianglesStartIndex; next++)
                (vertices, triangles) = (vertices + removed[next].verticesCount, triangles + removed[next].trianglesCount);
            (place.verticesStartIndex, place.trianglesStartIndex) = (place.verticesStartIndex - vertices, place.trianglesStartIndex - triangles);
        }
    }

    /// <summary>Lets the triangles behind each gap point at vertices that will have moved up.</summary>
    private void ShiftTriangles(List<RemovedMeshDataInfo> removed)
    {
        var indices = CollectionsMarshal.AsSpan(meshParts.triangles);
        var gone = 0;
        for (var i = 0; i < removed.Count; i++)
        {
            gone += removed[i].verticesCount;
            var end = i + 1 < removed.Count ? removed[i + 1].startTrianglesIndex : indices.Length;
            foreach (ref var index in indices[(removed[i].startTrianglesIndex + removed[i].trianglesCount)..end]) index -= gone;
        }
    }

    private static void TakeOut<T>(List<T> list, List<RemovedMeshDataInfo> removed, Func<RemovedMeshDataInfo, (int Start, int Count)> place)
    {
        var items = CollectionsMarshal.AsSpan(list);
        var to = place(removed[0]).Start;
        for (var i = 0; i < removed.Count; i++)
        {
            var (start, count) = place(removed[i]);
            var end = i + 1 < removed.Count ? place(removed[i + 1]).Start : items.Length;
            var kept = items[(start + count)..end];
            kept.CopyTo(items[to..]);
            to += kept.Length;
        }

        CollectionsMarshal.SetCount(list, to);
    }
}
