/*
 * Finds the flat colour for a tile by averaging the pixels of its picture, and rewrites the
 * content catalogue. For a collection the updater looks up the cover on disk and gives its path to
 * the detector, which decodes it, averages it and destroys the decoded texture. A cover that
 * cannot be read gives the detector's default colour, which ShouldUpdateColor treats as not yet
 * set. Arts skip the detector and get black.
 */
using Orvane.Content;
using Orvane.Content.Format;

namespace Orvane.Gameplays.Coloring;

/// <summary>Knows the colours that fill a tile while its picture loads.</summary>
public sealed class ContentLoadingColorUpdater : OrvaneSceneObject
{
    /// <summary>
    /// Compared with a squared distance, so it allows a distance of about 0.00001 across the four
    /// channels.
    /// </summary>
    private const float SameColor = 9.9999994e-11f;

    private static readonly Color ADDING_CONTENT_DEFAULT_COLOR = Color.White;

    public static bool ShouldUpdateColor(Color currentColor) =>
        AreEqual(currentColor, MainColorDetector.DEFAULT_COLOR) || AreEqual(currentColor, ADDING_CONTENT_DEFAULT_COLOR);

    public static Color GetLoadingColorForArt(string artID) => Color.Black;

    public Color GetLoadingColorForCollection(string collectionID)
    {
        using var collectionPreviewPathProvider = CreateUseCase<ICollectionPreviewPathProvider>();
        using var resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
        var cover = collectionPreviewPathProvider.Get(collectionID, resolutionChooser.GetBestResolutionForDevice());
        var path = Path.Combine(FilesInfo.ResourcesPath, RemoteDataPaths.STORAGE_PATH, cover);
        // A path that names no file is tried again with the preview extension. If that is missing
        // too, the detector catches the failure and returns its default colour.
        return MainColorDetector.DetectInFile(File.Exists(path) ? path : path + FilesInfo.ART_PREVIEW_EXTENSION);
    }

    /// <summary>Writes the catalogue anew in its usual form. One that cannot be read stays as it is.</summary>
    public void UpdateLoadingColorsInContentConfig()
    {
        var path = RemoteDataPaths.GetContentFileResourcesPath();
        if (File.Exists(path) && ContentImporter.TryImport(File.ReadAllText(path)) is { } content) ContentExporter.Export(path, content);
    }

    private static bool AreEqual(Color one, Color other) => Vector4.DistanceSquared(one.ToVector(), other.ToVector()) < SameColor;
}

/// <summary>The mean colour of a picture.</summary>
public static class MainColorDetector
{
    public static readonly Color DEFAULT_COLOR = Color.Clear;

    public static Color Detect(Texture? texture)
    {
        if (texture == null) return DEFAULT_COLOR;
        if (texture.IsReadable) return Mean(texture.GetPixels());

        // Pixels that cannot be read directly are copied through a borrowed target into a new
        // texture. That copy must be readable, or Detect would come back here without end.
        var target = RenderTarget.Borrow(texture.Width, texture.Height);
        Passes.Copy(texture, target);
        var readable = target.ToTexture();
        RenderTarget.GiveBack(target);
        return DetectAndDestroy(readable);
    }

    public static Color DetectInFile(string path)
    {
        try
        {
            return DetectAndDestroy(Texture.Decode(File.ReadAllBytes(path)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return DEFAULT_COLOR;
        }
    }

    /// <summary>
    /// Takes ownership of the texture, so it is only for those made in this class and not for one a
    /// caller still uses.
    /// </summary>
    private static Color DetectAndDestroy(Texture? texture)
    {
        var color = Detect(texture);
        EngineObject.DestroyNow(texture);
        return color;
    }

    /// <summary>
    /// Each channel is averaged alone and alpha carries no weight: one black and one white pixel
    /// give 0.5 in all three. An empty array throws.
    /// </summary>
    private static Color Mean(Color[] pixels) => new(pixels.Average(pixel => pixel.R), pixels.Average(pixel => pixel.G), pixels.Average(pixel => pixel.B));
}
