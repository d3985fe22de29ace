/*
 * Serves as the key by which MaterialsFactory finds a record: it takes the first one whose type
 * equals the requested value and returns null when there is none. The numbers are written out, and
 * 6 and 8 stay occupied, so a new kind shifts no other.
 */
namespace Orvane.Toolkit;

/// <summary>The kinds of materials that the factory knows. Templates hold the numbers.</summary>
public enum MaterialCopyType
{
    ArtColoredShapesMaterial = 0,
    ArtSpotsMaterial = 1,
    ArtLinesMaterial = 2,
    ArtSelectShapesMaterial = 3,
    ArtTextureMaterial = 4,
    ArtTintedMaterial = 5,
    DEPRECATED_1 = 6,
    ArtBGCanvasMaterial = 7,
    DEPRECATED_2 = 8,
    UIGrayscaleMaterial = 9,
    UIDownloadingFailedIconMaterial = 10,
    TextureUnderTimelapseMaterial = 11,
    TimelapseShapeMaterial = 12,
    UIShiningButtonMaterial = 13,
    ArtPhotoFrameMaterial = 14,
    RMaterial = 15,
    GMaterial = 16,
    BMaterial = 17,
    EmptyPreviewMaterial = 18,
    ColoredPreviewMaterial = 19,
    NotFinishedPreviewMaterial = 20,
    FinishedPreviewMaterial = 21,
    DiamondPreviewMaterial = 22,
    DiamondPreviewMaterialCanvas = 23,
    CrossStitchPreviewMaterial = 24,
    CrossStitchGalleryCoverMaterial = 25,
}
