/*
 * Colours the swatches in order and turns off those left without a colour, while colours beyond
 * the last swatch are ignored. Hiding the row is the same pass with an empty list.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A row of swatches with the first colours of a picture.</summary>
public sealed class UIPreviewPallete : OrvaneSceneObject
{
    [Field] private List<Image> elements = [];

    public void DisplayPallete(IReadOnlyList<Color> colors)
    {
        for (var index = 0; index < elements.Count; index++)
        {
            if (index < colors.Count) elements[index].Color = colors[index];
            elements[index].Node.SetActive(index < colors.Count);
        }
    }

    public void HidePallete() => DisplayPallete([]);
}
