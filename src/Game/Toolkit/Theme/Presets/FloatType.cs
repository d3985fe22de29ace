namespace Orvane.Toolkit;

/// <summary>Numbers that a theme sets. Event themes name them so.</summary>
public enum FloatType
{
    PreviewTintMaterial = 0,
    GamePlayTintMaterial = 1,
    CategoryAndArtTint = 2,
}
