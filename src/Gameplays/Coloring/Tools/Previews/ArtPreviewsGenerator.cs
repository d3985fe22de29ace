/*
 * Frames and takes the pictures of an art, and the single cover of a collection. Both classes
 * choose sizes, line scalers, file names and folders, and leave capturing and saving to their base
 * class. For an art, the camera's framing is first written into the enciphered package, so the
 * camera must stand where it should before CapturePreview is called. A collection's cover leaves
 * no such record.
 */
using Orvane.Content;
using static Orvane.Gameplays.Coloring.ArtTextureRenderer;
using static Orvane.Gameplays.Coloring.PreviewGeneratorHelper;

namespace Orvane.Gameplays.Coloring;

/// <summary>The six previews of an art. How they frame it is written into its package.</summary>
public sealed class ArtPreviewsGenerator(ArtTextureRenderer textureRenderer, string artID, ViewCamera camera)
    : PreviewGenerator(new Resolution(ART_RESOLUTION), textureRenderer, artID)
{
    public override void FitCameraToPreview()
    {
        SetResolution(NORMAL_ART_RATIO_SCALER);
        TextureRenderer.FitCameraToArt();
    }

    public override void CapturePreview()
    {
        // Comes before the pictures, so that the package records the framing as the caller left
        // it.
        RefreshCropInfoInMetaData();
        MakeAndSavePreview(PreviewEditorType.Colored, FilesInfoConst.PREVIEW_COLORED_FORMAT, isMini: false);
        MakeAndSavePreview(PreviewEditorType.Colored, FilesInfoConst.PREVIEW_MINI_COLORED_FORMAT, isMini: true);
        MakeAndSavePreview(PreviewEditorType.Empty, FilesInfoConst.PREVIEW_EMPTY_FORMAT, isMini: false);
        MakeAndSavePreview(PreviewEditorType.Empty, FilesInfoConst.PREVIEW_MINI_EMPTY_FORMAT, isMini: true);
        MakeAndSavePreview(PreviewEditorType.LinesOnly, FilesInfoConst.PREVIEW_LINES_FORMAT, isMini: false);
        MakeAndSavePreview(PreviewEditorType.LinesOnly, FilesInfoConst.PREVIEW_MINI_LINES_FORMAT, isMini: true);
    }

    public override string GetPreviewsFolderPath() => FilesInfo.GetArtPreviewsFolderPath(PreviewID);

    public void ApplyPreviewSettings() => TextureRenderer.ApplyArtPreviewCameraSettings();

    /// <summary>
    /// Size and line scaler change together: a normal picture is 3481 pixels wide (4096 × 0.85, cut
    /// to a whole number) with lines at 0.3, a mini one 1740 with lines at 0.8.
    /// </summary>
    private void MakeAndSavePreview(PreviewEditorType type, string fileNameFormat, bool isMini) => MakeAndSavePreview(
        type, fileNameFormat, isMini ? MINI_ART_RATIO_SCALER : NORMAL_ART_RATIO_SCALER, isMini ? MINI_ART_LINES_SCALER : NORMAL_ART_LINES_SCALER);

    private void RefreshCropInfoInMetaData()
    {
        var (position, size) = (camera.Node.Position.AsVector2(), camera.Size);
        using var old = ArtCompression.DecompressArt(ArtCompression.GetZipFile(PreviewID).FullPath, decryption: true);
        // The crop info is found by its line index, so the number and order of the lines must stay
        // as they are. Metadata with too few lines throws at the assignment, before the package is
        // written.
        var lines = old.metaData.ToString().Split('\n');
        lines[SVGMetadataCreator.PREWIEV_CROP_INFO_LINE] = SVGMetadataCreator.GetArtPreviewLineString(position, size);
        // Shapes, spots and lines are carried over as text; only the metadata differs from the old
        // package.
        using var framed = new ArtCompression.ArtCompressionData($"{old.shapes}", $"{old.spots}", $"{old.lines}", string.Join('\n', lines));
        ArtCompression.CompressArt(framed, PreviewID, encyption: true);
        // Set only after the package is written, so that a failure on the way leaves ArtMetaData
        // with its former framing.
        ArtMetaData.SetArtPreview(position, size);
    }
}

/// <summary>The cover of a collection, cut from the open art.</summary>
public sealed class CollectionPreviewGenerator(ArtTextureRenderer textureRenderer, string collectionID)
    : PreviewGenerator(new Resolution(CATEGORY_RESOLUTION_WIDTH, CATEGORY_RESOLUTION_HEIGHT), textureRenderer, collectionID)
{
    public override void FitCameraToPreview()
    {
        SetResolution(CATEGORY_RATIO_SCALER);
        TextureRenderer.FitCameraToCollection();
    }

    public override void CapturePreview() =>
        MakeAndSavePreview(PreviewEditorType.Colored, FilesInfoConst.GALLERY_PREVIEW_FORMAT, CATEGORY_RATIO_SCALER, CATEGORY_LINES_SCALER);

    public override string GetPreviewsFolderPath() => FilesInfo.GetCollectionPreviewsFolderPath(PreviewID);
}
