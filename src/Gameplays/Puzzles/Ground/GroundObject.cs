namespace Orvane.Gameplays.Puzzles;

/// <summary>The table: oak by day, walnut in the dark.</summary>
public sealed class GroundObject : OrvaneSceneObject
{
    private const float PaleWash = 0.36f, PaleLines = 0.9f;

    [Field] private GroundColors light = new();
    [Field] private GroundColors dark = new();
    [Inject] private readonly IThemesManager _themesManager = null!;

    [Field] public MeshRenderer TableRenderer { get; private set; } = null!;
    [Field] public SpriteRenderer PaperSpriteRenderer { get; private set; } = null!;

    /// <summary>The slots and the shade of the pieces, over the paper.</summary>
    [Field] public MeshRenderer GroundRenderer { get; private set; } = null!;

    /// <summary>Colours the materials that the three wear, now and when the theme changes.</summary>
    public void Show(bool isPale)
    {
        var (table, paper, material) = (TableRenderer.SharedMaterial!, PaperSpriteRenderer.SharedMaterial!, GroundRenderer.SharedMaterial!);
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(Paint);
        Paint(_themesManager.IsDarkMode);

        void Paint(bool isDarkMode)
        {
            var colors = isDarkMode ? dark : light;
            table.SetColor("_WoodLight", colors.WoodLight);
            table.SetColor("_WoodDark", colors.WoodDark);
            table.SetColor("_ShadeColor", colors.Shade);
            paper.SetColor("_PaperColor", colors.Paper);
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
