using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows the player a shape that was overlooked.</summary>
public sealed class ShapeFinder(ICurrentArtShapesInfoProvider currentArtShapesProvider, ColorButtonsController colorButtonsController, ShapeFocus shapeFocus) : IClueUsage
{
    public void UseClue()
    {
        if (currentArtShapesProvider.GetNotColoredShapes() is not [var shape, ..]) return;

        try
        {
            shapeFocus.FocusShape(shape);
            colorButtonsController.SelectNewColor(shape.Paintable.CorrectColor, fromPalette: false, onInit: false);
        }
        catch (Exception exception)
        {
            OVL.Error($"Error on prompt click!. {exception}");
        }
    }
}
