using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Gives several graphics one colour, and later their own again.</summary>
public sealed class UIGraphicsGroup : OrvaneSceneObject
{
    [Field] private List<Graphic> graphics = [];
    [Field] private List<Outline> outlines = [];
    [Field] private List<Color> originalColors = [];
    [Field] private List<Color> outlinesOriginalColors = [];
    [Field] private bool _shouldAutomaticallyStoreOriginalColors = true;

    private bool _wereOriginalColorsStored;

    /// <summary>Takes in all that lies below the node.</summary>
    public void RefreshGraphics()
    {
        graphics = Node.GetAllInChildren<Graphic>(includeInactive: true);
        StoreOriginalColors();
        outlines = Node.GetAllInChildren<Outline>(includeInactive: true);
        StoreOriginalOutlines();
    }

    public void StoreOriginalColors()
    {
        originalColors = [.. graphics.Select(graphic => graphic.Color)];
        _wereOriginalColorsStored = true;
    }

    public void StoreOriginalOutlines() => outlinesOriginalColors = [.. outlines.Select(outline => outline.Color)];

    public void TryAutomaticallyStoreOriginalColors()
    {
        if (_shouldAutomaticallyStoreOriginalColors) StoreOriginalColorsIfWereNotStored();
    }

    public void StoreOriginalColorsIfWereNotStored()
    {
        if (!_wereOriginalColorsStored) StoreOriginalColors();
    }

    public void SetColorToGraphics(Color color)
    {
        SetColorsToGraphics([color]);
        foreach (var outline in outlines) outline.Color = color;
    }

    /// <summary>The last colour serves all graphics that are left.</summary>
    public void SetColorsToGraphics(Color[] colors)
    {
        TryAutomaticallyStoreOriginalColors();
        if (colors.Length == 0) return;

        for (var i = 0; i < graphics.Count; i++) graphics[i].Color = colors[Math.Min(i, colors.Length - 1)];
    }

    public void RestoreOriginalColors()
    {
        if (originalColors.Count == graphics.Count)
            foreach (var (graphic, color) in graphics.Zip(originalColors)) graphic.Color = color;
        if (outlinesOriginalColors.Count == outlines.Count)
            foreach (var (outline, color) in outlines.Zip(outlinesOriginalColors)) outline.Color = color;
    }
}
