namespace Orvane.Gameplays.Puzzles;

/// <summary>The table: oak by day, walnut in the dark.</summary>
public sealed class GroundObject : OrvaneSceneObject
{
    private const float PaleWash = 0.36f, PaleLines = 0.62f;

    [Field] private GroundColors light = new();
    [Field] private GroundColors dark = new();
    [Inject] private readonly IThemesManager _themesManager = null!;

    [Field] public MeshRenderer GroundRenderer { get; private set; } = null!;

    public void Show(Material material, bool isPale)
    {
        GroundRenderer.SharedMaterial = material;
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(Paint);
        Paint(_themesManager.IsDarkMode);

        void Paint(bool isDarkMode)
        {
            var colors = isDarkMode ? dark : light;
            material.SetColor("_WoodLight", colors.WoodLight);
            material.SetColor("_WoodDark", colors.WoodDark);
            material.SetColor("_PaperColor", colors.Paper);
            material.SetColor("_FigureColor", colors.Figure);
            material.SetColor("_ShadeColor", colors.Shade);
            material.SetColor("_LineColor", colors.Line with { A = colors.Line.A * (isPale ? PaleLines : 1) });
            material.SetFloat("_Wash", colors.Wash * (isPale ? PaleWash : 1));
        }
    }
}

public sealed class GroundColors
{
    [Field] public Color WoodLight { get; set; }
    [Field] public Color WoodDark { get; set; }
    [Field] public Color Paper { get; set; }
    [Field] public Color Line { get; set; }
    [Field] public Color Figure { get; set; }
    [Field] public Color Shade { get; set; }

    /// <summary>How strongly the picture is printed on the sheet.</summary>
    [Field] public float Wash { get; set; }
}
