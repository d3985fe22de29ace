/*
 * Switches between an art's previews and a collection's cover, and passes fitting and capturing on
 * to the chosen generator. AddToScene instantiates the manager for the renderer of the open art
 * and gives it its generators. One of the Enable methods must come before the capture: until then
 * fitting does nothing, and capturing only rewrites the catalogue.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Takes the previews of the open art, or a collection's cover from it.</summary>
public sealed class ContentGeneratorManager : OrvaneSceneObject
{
    [Field] private ContentLoadingColorUpdater colorUpdater = null!;
    private ArtPreviewsGenerator artPreviewGenerator = null!;
    private CollectionPreviewGenerator? _collectionPreviewGenerator;
    private PreviewGenerator? previewGenerator;

    public bool IsEnable => previewGenerator is not null;

    /// <summary>Puts one into the scene of the open art, which players have without it.</summary>
    /// <param name="collectionID">The collection whose cover may be asked for.</param>
    public static ContentGeneratorManager AddToScene(string artID, string? collectionID = null)
    {
        // Needs an open art scene, since the index throws when no renderer is found.
        var textureRenderer = Node.FindComponents<ArtTextureRenderer>()[0];
        var manager = Assets.Need<Template>("Prefabs/ContentTools/ContentGenerator").Instantiate<ContentGeneratorManager>(textureRenderer.Node);
        manager.Initialize(textureRenderer, artID);
        if (collectionID is not null) manager._collectionPreviewGenerator = new CollectionPreviewGenerator(textureRenderer, collectionID);
        return manager;
    }

    public void Initialize(ArtTextureRenderer textureRenderer, string artID) =>
        artPreviewGenerator = new ArtPreviewsGenerator(textureRenderer, artID, textureRenderer.Photographer);

    public void EnableArtPreview() => Enable(artPreviewGenerator);

    /// <summary>
    /// Without a collection ID there is no generator, so this clears the choice: IsEnable turns
    /// false and CapturePreview takes no picture.
    /// </summary>
    public void EnableCategoryPreview() => Enable(_collectionPreviewGenerator);

    public void FitCameraToPreview() => previewGenerator?.FitCameraToPreview();

    /// <summary>
    /// Goes to the art's generator whichever one is enabled, so it needs only Initialize to have
    /// run.
    /// </summary>
    public void ApplyArtPreviewSettings() => artPreviewGenerator.ApplyPreviewSettings();

    public void CapturePreview()
    {
        previewGenerator?.CapturePreview();
        colorUpdater.UpdateLoadingColorsInContentConfig();
    }

    private void Enable(PreviewGenerator? generator)
    {
        previewGenerator = generator;
        FitCameraToPreview();
    }
}
