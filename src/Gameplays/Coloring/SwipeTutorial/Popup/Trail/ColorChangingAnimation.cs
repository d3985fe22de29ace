/*
 * Blends from one colour to another over a duration and reports each step through the given
 * setter. StartChangeColor launches the Change loop, which reads both colours anew each frame, so
 * the setters take effect midway.
 */
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Lets one colour become another. Both may change meanwhile.</summary>
public sealed class ColorChangingAnimation(float duration, Action<Color> colorSetter) : OrvaneObject
{
    private float _colorChangingTCounter;
    private Color _initialColor;
    private Color _finalColor;
    private bool _isAnimate;

    public void StartChangeColor(Action onColorChanged)
    {
        // A start during a running change is ignored, and its callback is dropped with it.
        if (_isAnimate) return;

        (_isAnimate, _colorChangingTCounter) = (true, 0);
        Async.Run(() => Change(onColorChanged));
    }

    public void SetInitialColor(Color color)
    {
        _initialColor = color;
        // While idle the colour is applied at once; during a change the next frame blends from it.
        if (!_isAnimate) colorSetter(color);
    }

    public void SetFinalColor(Color color) => _finalColor = color;

    public void StopChangingColor()
    {
        _isAnimate = false;
        Async.CancelAll();
    }

    private async Task Change(Action onColorChanged)
    {
        while (_colorChangingTCounter < 1)
        {
            await Async.DelayFrame();
            // The counter is a share of the duration: a frame of 0.02 seconds in 0.5 adds 0.04.
            // The last step may pass 1, so the blend clamps it and ends on the final colour.
            _colorChangingTCounter += DeltaTimeFixer.DeltaTime / duration;
            colorSetter(Color.Lerp(_initialColor, _finalColor, Math.Clamp(_colorChangingTCounter, 0, 1)));
        }

        // Cleared before the callback, so that the callback may start the next change.
        _isAnimate = false;
        onColorChanged();
    }
}
