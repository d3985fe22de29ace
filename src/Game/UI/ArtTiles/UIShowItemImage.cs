using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>A picture that stays behind its placeholder until it is given. In the grid games it looks like gems or stitches.</summary>
public sealed class UIShowItemImage : OrvaneSceneObject, IImageTarget
{
    [Field] private Node? loading;
    [Field] private bool dontUseAdditionalObjects;
    [Field] private bool isCanvasVariant;
    [Field] private bool isGalleryCover;
    private AdditionalMaterialBase? additionalMaterial;
    private bool isSetUp;

    public RawImage Image => Get<RawImage>()!;

    public void ShowImage(Texture texture)
    {
        Image.Texture = texture;
        ShowImage();
    }

    /// <summary>Shows what the image holds.</summary>
    public void ShowImage()
    {
        SetUp();
        Node.SetActive(true);
        loading?.SetActive(false);
        if (additionalMaterial == null) return;

        var visuals = Orl.Get<IArtPreviewVisualOverride>() ?? new NoOpArtPreviewVisualOverride();
        additionalMaterial.AddMaterialToRawImage(Image, visuals.ShouldApplyCanvasMaterial(isCanvasVariant), isGalleryCover);
    }

    protected override void OnWake()
    {
        base.OnWake();
        SetUp();
    }

    private void SetUp()
    {
        if (isSetUp) return;

        isSetUp = true;
        if (!dontUseAdditionalObjects) additionalMaterial = Orl.Get<IAdditionalObjectForUIItemDBProvider>()?.GetDB()?.GetAdditionalObject(Node);
        Node.SetActive(false);
        loading?.SetActive(true);
    }
}
