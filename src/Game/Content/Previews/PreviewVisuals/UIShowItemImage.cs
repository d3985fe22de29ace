using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>A view that shows one picture.</summary>
public interface IImageTarget
{
    void ShowImage(Texture texture);
}

/// <summary>Shows a picture in place of a placeholder, in the look of the game: as diamonds, as stitches, or as it is.</summary>
public sealed class UIShowItemImage : OrvaneSceneObject, IImageTarget
{
    [Field] private Node? loadingPlaceholder;
    [Field] private bool dontUseAdditionalObjects = false;
    [Field] private bool isCanvasVariant = false;
    [Field] private bool isGalleryCover = false;

    private AdditionalMaterialBase? additionalMaterial;
    private bool isShown;

    /// <summary>The picture came while a parent was hidden: it has no look yet, or that of the one before.</summary>
    private bool lacksLook;

    public RawImage Image => Get<RawImage>()!;

    public void ShowImage(Texture texture)
    {
        Image.Texture = texture;
        ShowImage();
    }

    /// <summary>Shows what the image holds.</summary>
    public void ShowImage()
    {
        SetShown(true);
        if (dontUseAdditionalObjects) return;

        lacksLook = !Node.IsActive;
        // In a popup the picture comes late, and outlives the scene that is open by then.
        if (!lacksLook) UsingObjectScope(AddMaterial);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (!isShown) SetShown(false);
    }

    protected override void OnEnabled()
    {
        if (!lacksLook || Image.Texture == null) return;

        lacksLook = false;
        UsingObjectScope(AddMaterial);
    }

    private void AddMaterial()
    {
        if (additionalMaterial == null) additionalMaterial = Orl.Get<IAdditionalObjectForUIItemDBProvider>()?.GetDB()?.GetAdditionalObject(Node);
        additionalMaterial?.AddMaterialToRawImage(Image, ArtPreviewVisualOverride.Current.ShouldApplyCanvasMaterial(isCanvasVariant), isGalleryCover);
    }

    private void SetShown(bool shown)
    {
        isShown = shown;
        Node.SetActive(shown);
        if (loadingPlaceholder != null) loadingPlaceholder.SetActive(!shown);
    }
}
