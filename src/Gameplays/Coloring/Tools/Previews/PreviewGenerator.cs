/*
 * Photographs the open art at a scaled size and writes the picture into a preview folder.
 * Subclasses name the folder, fit the camera and decide what to capture, and they save through
 * MakeAndSavePreview. That method sizes the preview texture, captures into a new texture, encodes
 * it and destroys it.
 */
using System.Globalization;

namespace Orvane.Gameplays.Coloring;

public static class PreviewGeneratorHelper
{
    /// <summary>
    /// A base size in pixels. The ratio scalers shrink it for the picture, while file names keep
    /// the base width.
    /// </summary>
    public const int ART_RESOLUTION = 4096;
    public const float NORMAL_ART_RATIO_SCALER = 0.85f;
    public const float NORMAL_ART_LINES_SCALER = 0.3f;
    /// <summary>
    /// Half the normal scaler, so a mini picture has half the width and height.
    /// </summary>
    public const float MINI_ART_RATIO_SCALER = 0.425f;
    public const float MINI_ART_LINES_SCALER = 0.8f;
    public const int CATEGORY_RESOLUTION_WIDTH = 4096;
    public const int CATEGORY_RESOLUTION_HEIGHT = 1638;
    public const float CATEGORY_RATIO_SCALER = 0.92f;
    public const float CATEGORY_LINES_SCALER = 0.3f;
}

/// <summary>Photographs the open picture for the library.</summary>
public abstract class PreviewGenerator(Resolution resolution, ArtTextureRenderer textureRenderer, string previewID)
{
    private const int Quality = 75;

    protected ArtTextureRenderer TextureRenderer => textureRenderer;
    protected string PreviewID => previewID;

    public abstract void FitCameraToPreview();

    public abstract void CapturePreview();

    public abstract string GetPreviewsFolderPath();

    /// <summary>Each name tells the base width, and ends in ".png" although the file is a JPEG: readers look at the bytes.</summary>
    public string GetPath(string fileNameFormat) =>
        Path.Combine(GetPreviewsFolderPath(), string.Format(CultureInfo.InvariantCulture, fileNameFormat, resolution.Width) + ".png");

    /// <summary>
    /// Both sides are cut to whole pixels: a cover of 4096 by 1638 at 0.92 becomes 3768 by 1506.
    /// </summary>
    protected void SetResolution(float ratioScaler)
    {
        textureRenderer.SetPreviewTextureResolution((int)(resolution.Width * ratioScaler), (int)(resolution.Height * ratioScaler));
        textureRenderer.EnablePreviewTexture();
    }

    protected void MakeAndSavePreview(ArtTextureRenderer.PreviewEditorType type, string fileNameFormat, float ratioScaler, float linesScaler)
    {
        // Set anew for each picture, because normal and mini ones take turns on the same renderer.
        SetResolution(ratioScaler);
        var texture = textureRenderer.CapturePreviewEditor(type, linesScaler, containsAlphaChannel: false);
        // The captured texture belongs to this method, so it is destroyed even when encoding or
        // writing throws.
        try
        {
            Save(texture, fileNameFormat);
        }
        finally
        {
            EngineObject.DestroyNow(texture);
        }
    }

    private void CreateFolder() => Directory.CreateDirectory(GetPreviewsFolderPath());

    private void Save(Texture texture, string fileNameFormat)
    {
        CreateFolder();
        Files.Write(GetPath(fileNameFormat), texture.EncodeJpeg(Quality));
    }
}
