/*
 * Shows a saved progress picture as it stands, with no material on the image. Clear only lets go
 * of the image, while DestroyTextures destroys the texture taken in the constructor, after which
 * Apply has only null to show.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>An art in progress whose picture an older version has saved whole.</summary>
public sealed class NotFullyColoredArtOldPreviewSetup(Texture progressTexture) : ArtPreviewSetup
{
    private Texture? progressTexture = progressTexture;

    public override void Apply(RawImage image, bool skipTheme)
    {
        Image = image;
        image.Texture = progressTexture;
        image.SharedMaterial = null;
    }

    public override void Clear() => Image = null;

    public override void DestroyTextures()
    {
        EngineObject.Destroy(progressTexture);
        progressTexture = null;
    }
}
