/*
 * DivideToMeshes sorts the layers into cells and returns the content for their meshes, with a null
 * for each empty cell. AssignMeshes must follow with the meshes in that same order: it notes in
 * each shape which mesh holds it and fills meshesData, on which AddLayers depends. RefreshLayers
 * and RemoveLayers find their meshes through those notes. All edits share one MeshParts, so each
 * mesh is loaded, changed and written back before the next.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Lays a grid over the picture and gives each cell meshes of its own, so that a coloured spot changes only a small mesh.
/// A layer belongs to the cell in which its first shape begins.
/// </summary>
/// <param name="resolution">Cells along each side.</param>
public sealed class LayersGridBasedDivider(int resolution) : LayersToMeshesDivider
{
    private readonly MeshParts parts = new();
    private List<LayersBacket?> dividedLayers = [];
    /// <summary>
    /// How many meshes each cell has; an empty cell counts as one, for its null in the list.
    /// </summary>
    private List<int> backetsToMeshesListMap = [];
    private List<List<MeshData>> meshesData = [];

    /// <summary>A mesh and the places of all shapes in it, in their order.</summary>
    public sealed class MeshData(Mesh mesh)
    {
        public Mesh mesh { get; } = mesh;
        public List<SVGShapePlacementMeshInfo> placementInfos { get; } = [];

        /// <summary>
        /// Must be called in the order in which the layers' geometry enters the mesh, because
        /// placementInfos stands for that order.
        /// </summary>
        public void Attach(SVGLayer layer)
        {
            foreach (var shape in layer.shapes)
            {
                (shape.placmentMeshInfo.mesh, shape.placmentMeshInfo.meshData) = (mesh, this);
                placementInfos.Add(shape.placmentMeshInfo);
            }
        }
    }

    public override List<MeshContructor?> DivideToMeshes(List<SVGLayer> layers)
    {
        backetsToMeshesListMap = [];
        dividedLayers = DivideToAproprateSizeLayers_GridBased(layers);
        List<MeshContructor?> meshes = [];
        foreach (var backet in dividedLayers)
        {
            backetsToMeshesListMap.Add(backet?.layers.Count ?? 1);
            if (backet is null) meshes.Add(null);
            else meshes.AddRange(backet.layers.Select(MeshContructor.Combine));
        }

        return meshes;
    }

    public override void AssignMeshes(List<Mesh> meshes)
    {
        meshesData = [];
        var first = 0;
        // Here first is the number of meshes before the cell: counts of 2, 1 and 3 let the cells
        // start at 0, 2 and 3.
        for (var cell = 0; cell < backetsToMeshesListMap.Count && first < meshes.Count; first += backetsToMeshesListMap[cell++])
        {
            List<MeshData> own = [];
            for (var i = 0; i < backetsToMeshesListMap[cell]; i++)
            {
                var data = new MeshData(meshes[first + i]);
                // An empty cell gets its MeshData too, without placements, so that AddLayers finds
                // a mesh for its first layer.
                foreach (var layer in dividedLayers[cell]?.layers[i] ?? []) data.Attach(layer);
                own.Add(data);
            }

            meshesData.Add(own);
        }
    }

    public override void AddLayers(List<SVGLayer> layers)
    {
        var divided = DivideToAproprateSizeLayers_GridBased(layers);
        for (var cell = 0; cell < divided.Count; cell++)
        {
            if (divided[cell] is not { } backet) continue;

            for (var i = 0; i < backet.layers.Count; i++)
            {
                // A backet begins with one empty list, which stays empty if the first layer is too
                // large for any mesh.
                if (backet.layers[i].Count == 0) continue;

                // Many spots at once may need more meshes than the cell has; its last one takes them all.
                var data = meshesData[cell][Math.Min(i, meshesData[cell].Count - 1)];
                parts.Load(data.mesh);
                foreach (var layer in backet.layers[i])
                {
                    parts.Add(layer);
                    data.Attach(layer);
                }

                parts.WriteTo(data.mesh);
            }
        }
    }

    public override void RefreshLayers(List<SVGLayer> layers) => Edit(layers, static worker => worker.RefreshLayers());

    public override void RemoveLayers(List<SVGLayer> layers) => Edit(layers, static worker => worker.RemoveLayers());

    private void Edit(List<SVGLayer> layers, Func<LayerInMeshWorker, MeshParts> work)
    {
        // Attach gives all shapes of a layer the same mesh, so the first one speaks for the layer;
        // a layer without a mesh is passed over. Grouping lets each mesh be loaded and written
        // once, however many of its layers change.
        foreach (var group in layers.Where(static layer => layer.shapes[0].placmentMeshInfo.mesh != null).GroupBy(static layer => layer.shapes[0].placmentMeshInfo.mesh!))
        {
            parts.Load(group.Key);
            work(new LayerInMeshWorker([.. group], parts)).WriteTo(group.Key);
        }
    }

    private List<LayersBacket?> DivideToAproprateSizeLayers_GridBased(List<SVGLayer> layers)
    {
        var cells = new LayersBacket?[resolution * resolution];
        // Whole numbers: a width of 1000 with resolution 3 gives cells of 333. A place at 999
        // would then fall into column 3, which CellOf brings back to 2.
        var (width, height) = ((int)ArtMetaData.artSize.X / resolution, (int)ArtMetaData.artSize.Y / resolution);
        foreach (var layer in layers)
        {
            var place = layer.shapes[0].bounds;
            // Cells are counted row by row: with resolution 4, column 1 in row 2 is cell 9. The
            // sign of YMin is dropped, so -250 and 250 share a row.
            var cell = CellOf((int)place.XMin, width) + CellOf((int)MathF.Abs(place.YMin), height) * resolution;
            (cells[cell] ??= new LayersBacket()).Add(layer);
        }

        return [.. cells];

        // A side shorter than the resolution gives cells of length 0; its places all go to 0
        // instead of dividing by zero.
        int CellOf(int at, int length) => length == 0 ? 0 : Math.Clamp(at / length, 0, resolution - 1);
    }
}
