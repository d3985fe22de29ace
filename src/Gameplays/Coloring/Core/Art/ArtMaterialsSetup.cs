using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Gives the shared materials of the picture what belongs to the open art: patterns, and how soft edges are.</summary>
public sealed class ArtMaterialsSetup : OrvaneSceneObject
{
    private const string ExtendVerticesValue = "_ExtendVerticesValue";
    private const string Pattern = "_Pattern";
    private const string PatternPixel = "_PatternPixel";
    private const float ShapesSmoothing = 0.4f;
    private const float SmallSmoothing = 0.2f;
    private const float NearWhite = 0.92f;

    // The rim of paint is one pixel of the window wide, as long as the border line covers it.
    private const float WidestSpotRim = 0.7f;

    // A large picture of small things would drown in the lines of a large picture.
    private const float WidestLineOfSpot = 0.3f;

    // As wide as packages draw them.
    private const float ThinnestLine = 0.05f;

    [Field] private Texture paintPattern = null!;
    [Field] private Texture selectedPatternForDarkColors = null!;
    [Field] private Texture selectedPatternForLightColors = null!;

    /// <summary>How wide lines are on the screen at each zoom, from 0, the nearest, to 1.</summary>
    [Field] private Curve antialiasingCurve = Curve.Linear();

    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    private ArtMetaData artMetaData = null!;
    private float storedLinesAntialiasingValueForRenderMode;
    private float storedShapesAntialiasingValueForTimelapseMode = ShapesSmoothing;

    private Material? LinesMaterial => _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtLinesMaterial);
    private Material? ShapesMaterial => _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtColoredShapesMaterial);
    private Material SelectedMaterial => _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtSelectShapesMaterial)!;

    public void Initialize(ArtMetaData artMetaData)
    {
        this.artMetaData = artMetaData;
        Set(ShapesMaterial!, paintPattern, ShapesSmoothing);
        Set(SelectedMaterial, selectedPatternForDarkColors, SmallSmoothing);
        Set(_materialsFactory.GetMaterialInstance(MaterialCopyType.ArtSpotsMaterial)!, paintPattern, SmallSmoothing);
        SetLinesAntialiasing(SmallSmoothing);
    }

    /// <summary>What is nearly white needs a pattern that is seen on paper.</summary>
    public void OnNewColorSelect(int colorIndex)
    {
        if (colorIndex < 0) return;

        var color = artMetaData.GetColor(colorIndex);
        var isNearWhite = color is { R: > NearWhite, G: > NearWhite, B: > NearWhite };
        Set(SelectedMaterial, isNearWhite ? selectedPatternForDarkColors : selectedPatternForLightColors, SmallSmoothing);
    }

    /// <summary>Lines, soft edges and patterns keep their size on the screen while the picture grows.</summary>
    /// <param name="pixel">The size of a pixel in the picture; the screen counts as 1920 high.</param>
    public void SetAntialiasingPhase(float phase, float pixel)
    {
        SetLinesAntialiasing(Math.Max(0, antialiasingCurve.Evaluate(phase) * pixel - ThinnestLine));
        SetShapesAntialiasing(storedShapesAntialiasingValueForTimelapseMode = Math.Min(ShapesSmoothing, pixel));
        SelectedMaterial.SetFloat(ExtendVerticesValue, Math.Min(SmallSmoothing, pixel));
        SelectedMaterial.SetFloat(PatternPixel, pixel);
        _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtSpotsMaterial)!.SetFloat(ExtendVerticesValue, Math.Min(WidestSpotRim, pixel / Renderer.PixelRatio));
    }

    public void SetLinesAntialiasing(float value) => LinesMaterial?.SetFloat(ExtendVerticesValue, value);

    public void SetShapesAntialiasing(float value) => ShapesMaterial?.SetFloat(ExtendVerticesValue, value);

    /// <summary>Makes lines as thick as a picture of that size needs.</summary>
    /// <param name="cameraSize">Half the height that the picture shows.</param>
    public void TurnOnTextureRenderMode(float cameraSize, float scaler)
    {
        storedLinesAntialiasingValueForRenderMode = LinesMaterial!.GetFloat(ExtendVerticesValue);
        var share = Math.Clamp((cameraSize - 100) / 900, 0, 1);
        SetLinesAntialiasing(Math.Min(0.4f + 3.6f * share + 4 * share * share, WidestLineOfSpot * ArtMetaData.hexSize) * scaler);
    }

    public void TurnOffTextureRenderMode() => SetLinesAntialiasing(storedLinesAntialiasingValueForRenderMode);

    /// <summary>No lines cover the edges then: they are soft across one pixel of the window.</summary>
    public void TurnOnTimeLapseMode()
    {
        var eye = ViewCamera.Main!;
        SetShapesAntialiasing(2 * eye.Size / (eye.PixelSize.Y * Renderer.PixelRatio));
    }

    public void TurnOffTimeLapseMode() => SetShapesAntialiasing(storedShapesAntialiasingValueForTimelapseMode);

    private static void Set(Material material, Texture pattern, float smoothing)
    {
        material.SetTexture(Pattern, pattern);
        material.SetFloat(ExtendVerticesValue, smoothing);
    }
}
