namespace Orvane.Gameplays.Coloring;

/// <summary>The rims for each theme; the first ones serve all themes without their own.</summary>
public sealed class BorderUVsThemes : OrvaneSceneObject
{
    [Field] private List<BorderUVs> borderUVs = [];

    public BorderUVs GetBorderUVsForGenericTheme() => borderUVs[0];
}
