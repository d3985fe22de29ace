using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Reads the package of an art and hands its texts to those who understand them.</summary>
public sealed class ArtApplier : OrvaneSceneObject
{
    [Field] private SVGImageShapesRenderer shapesRenderer = null!;
    [Field] private SVGImageSpotsRenderer spotsRenderer = null!;
    [Field] private SVGImageLinesRenderer linesRenderer = null!;
    [Field] private ArtMetaData artMetaData = null!;
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;
    private ArtCompression.ArtCompressionData? data;

    /// <exception cref="Exception">The package is missing, foreign or damaged.</exception>
    public void LoadArt(string artName, string contentPath)
    {
        data = ArtCompression.DecompressArt(contentPath, decryption: true);
        shapesRenderer.SetAsset(data.shapes);
        spotsRenderer.SetAsset(data.spots);
        linesRenderer.SetAsset(data.lines);
        artMetaData.SetHSBCEffect(_hsbcEffects.GetHSBCDataForArt(artName));
        artMetaData.ApplyMetadata(data.metaData.ToString().Split('\n'));
    }

    public void BeforeUnload()
    {
        data?.Dispose();
        data = null;
    }
}
