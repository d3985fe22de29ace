/*
 * Compares the camera's height with a threshold on each Tick and swaps stitches and flat map when
 * it is crossed. HideStitches suspends this until ShowStitches is called.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>Swaps the layer of the stitches for the flat map while the camera is high.</summary>
public sealed class BoardViewLodTransition(ICameraManipulator cameraManipulator, IFlatMapController flatMapController, int stitchesLayer, float threshold)
{
    private bool _boardViewActive;
    private bool isKeptHidden;

    public void Tick()
    {
        // A threshold or layer of 0 turns the swap off. With a threshold of 30, rising from 29 to
        // 31 swaps once, and going on to 32 changes nothing.
        if (threshold <= 0 || stitchesLayer == 0 || isKeptHidden || cameraManipulator.GetPosition().h > threshold == _boardViewActive) return;
        _boardViewActive = !_boardViewActive;
        cameraManipulator.SetLayerVisible(stitchesLayer, !_boardViewActive);
        if (_boardViewActive) flatMapController.Show(0);
        else flatMapController.Hide();
    }

    public void HideStitches() => KeepHidden(true);

    public void ShowStitches() => KeepHidden(false);

    private void KeepHidden(bool isHidden)
    {
        isKeptHidden = isHidden;
        if (stitchesLayer != 0) cameraManipulator.SetLayerVisible(stitchesLayer, !isHidden);
    }
}
