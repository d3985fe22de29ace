/*
 * Scales the drag threshold with the density of the screen, so that a drag needs about the same
 * finger travel everywhere.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IAdaptingEventSystemDragThreshold"/>
[AutoRegister]
public sealed class AdaptingEventSystemDragThreshold : OrvaneObject, IAdaptingEventSystemDragThreshold
{
    private const int REFERENCE_DPI = 100;
    private const float REFERENCE_PIXEL_DRAG = 8;

    public void SetupEventSystem() => PointerInput.DragThreshold = (int)GetThreshold();

    /// <summary>
    /// At 200 dpi this gives 200 / 100 * 8 = 16 pixels. It is rounded here, so the cast to int in
    /// SetupEventSystem cuts off no fraction.
    /// </summary>
    public float GetThreshold() => MathF.Round(Screen.Dpi / REFERENCE_DPI * REFERENCE_PIXEL_DRAG, MidpointRounding.ToEven);
}
