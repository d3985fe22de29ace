namespace Orvane.Gameplays.Coloring;

public enum InputDevice { Fingers = 0, ApplePen = 1 }

/// <summary>Turns what one kind of device does into strokes, pans and choices.</summary>
public abstract class InputModule
{
    protected InputController inputController { get; private set; } = null!;
    protected ColoringController coloringController { get; private set; } = null!;
    protected CameraZoom cameraZoom { get; private set; } = null!;

    public Action<DragType, Vector2> OnDragStarted { get; set; } = static (_, _) => { };
    public Action<DragType, Vector2> OnDragEnded { get; set; } = static (_, _) => { };
    public Action OnSingleColoringTap { get; set; } = static () => { };
    public Action OnSelectShapeTap { get; set; } = static () => { };

    public virtual void Initialize(InputController inputController, ColoringController coloringController, CameraZoom cameraZoom) =>
        (this.inputController, this.coloringController, this.cameraZoom) = (inputController, coloringController, cameraZoom);

    public abstract void Tick();

    public virtual void Destroy() { }

    /// <summary>A stroke rests while the wheel beside it has led too far away.</summary>
    protected void ColorPosition(Vector2 screenPosition, bool isStrokeStart, bool focusOnly, BasePenData? penData)
    {
        if (cameraZoom.IsZoomedOut) inputController.ResetInterpolatePosition(screenPosition);
        else inputController.ColorPosition(screenPosition, isStrokeStart, focusOnly, penData);
    }

    protected void OnShapeClickTryChangeColor(InputDevice device, int colorID)
    {
        OnSelectShapeTap();
        inputController.OnNewColorSelected(device);
        coloringController.SelectColor(colorID);
    }
}
