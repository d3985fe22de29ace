namespace Orvane.Gameplays.CrossStitch;

/// <summary>One plane that stands in for all stitches, from afar and on the wall.</summary>
public sealed class CrossStitchFlatMapView : OrvaneSceneObject
{
    [Field] private MeshRenderer targetPlane = null!;
    private Texture _pictureBase = null!;
    private Texture _pictureShadow = null!;
    private Texture _variationMap = null!;

    private Material Material => targetPlane.Material!;

    /// <param name="size">In cells.</param>
    /// <param name="startPosition">The middle of cell (0, 0).</param>
    public void InitializeTextures(Cell size, Vector3 startPosition)
    {
        _pictureBase = Bind("_Picture_Base", "CrossStitchFlatMap_Base");
        _pictureShadow = Bind("_Picture_Shadow", "CrossStitchFlatMap_Shadow");
        _variationMap = Bind("_Variation_Map", "CrossStitchFlatMap_Variation");
        Material.SetFloat("_X_tiles", size.X);
        Material.SetFloat("_Y_tiles", size.Y);
        targetPlane.Lay(BoardNodes.Centered(size.ToVector()), BoardNodes.Whole);
        Position = startPosition + new Vector3(size.X / 2f - 0.5f, 0.03f, size.Y / 2f - 0.5f);

        Texture Bind(string property, string name)
        {
            var texture = Node.Own(new Texture(size.X, size.Y, linear: true) { Name = name, Filter = Filter.Point });
            Material.SetTexture(property, texture);
            return texture;
        }
    }

    public void UpdateStitch(Cell cell, Color thread, Color shadow)
    {
        var (rotation, variation) = CellVariationHash.Get(cell);
        Write(_pictureBase, thread);
        Write(_pictureShadow, shadow);
        Write(_variationMap, new Color(rotation, variation, 0));

        void Write(Texture texture, Color color)
        {
            texture.SetPixel(cell.X, cell.Y, color);
            texture.Upload();
        }
    }

    public void ChangeFlatMapVisible(bool isVisible) => targetPlane.Enabled = isVisible;

    public void BindOrderMap(Texture? orderMap) => Material.SetTexture("_Order_Map", orderMap);

    public void SetTimelapseReveal(float reveal) => Material.SetFloat("_Timelapse_Reveal", reveal);
}
