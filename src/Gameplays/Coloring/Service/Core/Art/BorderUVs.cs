namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art;

/// <summary>The rims of the sheet's sprite, as shares of it.</summary>
public sealed class BorderUVs
{
    [Field] public float left;
    [Field] public float right;
    [Field] public float top;
    [Field] public float bottom;
}

/// <summary>The rims for each theme; the first ones serve all themes without their own.</summary>
public sealed class BorderUVsThemes : OrvaneSceneObject
{
    [Field] private List<BorderUVs> borderUVs = [];

    public BorderUVs GetBorderUVsForGenericTheme() => borderUVs[0];
}
