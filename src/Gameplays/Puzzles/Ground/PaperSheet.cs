namespace Orvane.Gameplays.Puzzles;

public sealed class PaperSheetConfig : DataAsset
{
    [Field] public Material DefaultMaterial { get; private set; } = null!;

    /// <summary>For paper that a mask cuts out.</summary>
    [Field] public Material NonRectangularMaterial { get; private set; } = null!;
}

/// <summary>The sheet between the table and the slots.</summary>
internal sealed class PaperSheet(IPaperMaskContentDataProvider paperMask, SpriteRenderer paper, PaperSheetConfig config)
{
    // A sprite's own size is that of a picture on a wall; this many times smaller, its grain is that of paper.
    private const float Resolution = 20;

    private readonly bool isMasked = paperMask.HasPaperMaskTexture();

    /// <param name="others">Need its outline too: the table for the sheet's shadow, the slots to end with it.</param>
    public void Setup(Bounds bounds, params Material[] others)
    {
        ScaleResolution(bounds);
        SetupMaterials([paper.SharedMaterial = new Material(isMasked ? config.NonRectangularMaterial : config.DefaultMaterial), .. others]);
    }

    private void ScaleResolution(Bounds bounds)
    {
        paper.Size = (bounds.Size.OnBoard() + new Vector2(isMasked ? 0.05f : 0.1f)) * Resolution;
        paper.Node.LocalScale = new Vector3(1 / Resolution);
    }

    private void SetupMaterials(Material[] materials)
    {
        (paper.IsTiled, paper.SharedMaterial!.MainTexture) = (!isMasked, paper.Sprite!.Texture);
        foreach (var material in materials)
        {
            material.SetVector("_Sheet", new Vector4(paper.Size / Resolution / 2, 0, 0));
            if (!isMasked) continue;

            material.EnableKeyword("MASKED");
            material.SetTexture("_PaperMask", paperMask.GetPaperMaskTexture());
        }
    }
}
