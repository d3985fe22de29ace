namespace Orvane.Gameplays.GridPainting;

/// <summary>A moulding and its shadow, which two blend shapes stretch around a picture. Its lengths are in units of the room.</summary>
public sealed class PictureFrame : Behaviour
{
    /// <summary>At which the picture hangs over this node.</summary>
    public const float PictureHeight = 0.6f;

    private const float ShadowReach = 12;
    private const string Width = "X_size";
    private const string Height = "Y_size";

    [Field] private MeshRenderer _pictureMesh = null!;
    [Field] private MeshRenderer _pictureShadowMesh = null!;
    [Field] private float mouldingWidth = 5.5f;

    /// <summary>Cells of bare ground between picture and moulding.</summary>
    [Field] public float BareCells { get; set; }

    public Node PictureParent => _pictureMesh.Node;
    public Material ShadowMaterial => _pictureShadowMesh.Material!;

    /// <param name="size">Of the picture.</param>
    /// <param name="unit">Cells for one length of the room.</param>
    public void Fit(Cell size, float unit)
    {
        var mesh = Node.Own(MakeMesh(BareCells + (mouldingWidth + ShadowReach) * unit));
        // The moulding overlaps the picture a little, so that no wall shows between the two.
        var opening = (size.ToVector() / 2 + new Vector2(BareCells - 0.1f)) / unit;
        foreach (var part in new[] { _pictureMesh, _pictureShadowMesh })
        {
            part.Mesh = mesh;
            part.SetBlendWeight(mesh.FindBlendShape(Width), size.X);
            part.SetBlendWeight(mesh.FindBlendShape(Height), size.Y);
            part.Material!.SetVector("_Opening", new Vector4(opening, mouldingWidth, 0));
            part.Material.SetFloat("_Unit", unit);
        }
    }

    private static Mesh MakeMesh(float reach)
    {
        var mesh = BoardNodes.GroundMesh(BoardNodes.Centered(new Vector2(2 * reach)), BoardNodes.Whole, PictureHeight);
        // The full weight of 100 stands for 100 cells, half of them to each side.
        var outward = mesh.Points.ToArray().Select(point => 50 * point / reach).ToList();
        mesh.AddBlendShape(new BlendShape(Width, [.. outward.Select(way => way * Vector3.UnitX)]));
        mesh.AddBlendShape(new BlendShape(Height, [.. outward.Select(way => way * Vector3.UnitZ)]));
        return mesh;
    }
}
