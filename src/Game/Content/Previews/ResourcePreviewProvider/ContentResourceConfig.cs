namespace Orvane.Content;

/// <summary>Which preview textures are shown, from which date on, and how much of them.</summary>
/// <param name="ArtVisibility">Share of the preview that is shown, 0 to 1.</param>
public readonly record struct ContentResourceConfig(
    DateTime UpdateDate,
    string TextureVariantName,
    bool IsVariantSelected,
    float ArtVisibility) : IConfig
{
    public const string DATE_FORMAT = "dd/MM/yyyy HH:mm";
}
